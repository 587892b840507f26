/** What the bundler resolves while it builds. */
interface ImportMeta {
  glob<T>(patterns: string | readonly string[], options: { eager: true }): Record<string, T>;
}
