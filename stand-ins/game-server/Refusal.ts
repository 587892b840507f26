import { SERVER_ERROR_CODE } from '../../src/net/SERVER_ERROR_CODE';

/** Thrown by a handler that says no. Whatever it has changed or pushed by then is taken back. */
export class Refusal extends Error {
  constructor(
    readonly code: SERVER_ERROR_CODE = SERVER_ERROR_CODE.FAILED,
    readonly data: object | null = null,
  ) {
    super(`Refused: ${code}`);
  }
}
