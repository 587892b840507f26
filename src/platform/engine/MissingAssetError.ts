/** The content has nothing at a path; any other error of a load may be over at the next try. */
export class MissingAssetError extends Error {
  constructor(path: string) {
    super(`No asset at ${path}`);
  }
}
