import type { AssetKind } from '../platform/engine/assets';

type Answer = (error: unknown, asset?: any) => void;

/**
 * What the modules that both programs share ask of the engine. The client fills it with the platform layer,
 * the verifier with a few objects of its own.
 */
export interface EngineLink {
  /** False in a logic-only run. */
  readonly B_CLIENT: boolean;
  readonly DEBUG: boolean;
  readonly DEV: boolean;
  readonly EDITOR: boolean;
  readonly BUILD: boolean;
  ccInstantiate<T>(original: T): T;
  ccIsValid(value: unknown): boolean;
  /** Each of the three loaders calls `answer` once, and only after it has returned. */
  loadResource(path: string, kind: AssetKind, answer: Answer): void;
  preloadResource(path: string, kind: AssetKind, answer: Answer): void;
  /** Also loads the packages that this one depends on. */
  loadUIPackage(folder: string, name: string, answer: Answer): void;
}
