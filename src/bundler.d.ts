/** What the bundler resolves while it builds. */
interface ImportMeta {
  glob<T = Readonly<Record<string, unknown>>>(
    patterns: string | readonly string[],
    options: { eager: true },
  ): Record<string, T>;
}
