/** How the host fetches content. */
export const downloader = {
  /** The most downloads at a time. */
  maxConcurrency: Number.POSITIVE_INFINITY,
  /** For a host that keeps downloaded files itself; a browser does that on its own. */
  cache: null as { writeInterval: number } | null,
};
