import type { Listener } from "./page";

/** Lets pages elsewhere read what is served here, if the operator named them. */
export function lettingRead(origins: readonly string[], listener: Listener): Listener {
  return (request, response) => {
    const { origin = "" } = request.headers;
    if (!origins.includes(origin)) return listener(request, response);
    response.setHeader("access-control-allow-origin", origin);
    if (request.method !== "OPTIONS") return listener(request, response);
    return response.writeHead(204, { "access-control-allow-headers": "*" }).end();
  };
}
