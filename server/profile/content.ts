import { EGender } from "../../src/wire/accounts";

/** The drawn heads in `art/heads`, numbered from 1 on. */
export const HEADS = 8;

/** The odd ones are men. */
export const genderOf = (head: number) => (head % 2 ? EGender.eMale : EGender.eFemale);

/** So long somebody looks at a new name or picture. */
export const REVIEW_SECONDS = 8;

/** No player may pass for one of the house, nor may his team or his match. */
export const RESERVED = /官方|客服|管理[员員]|系[统統]/;
