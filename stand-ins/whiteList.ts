/**
 * Who is a developer, to the host and to the game server alike: "gm", and any name that ends in "-gm". On a later
 * server the account has that server's prefix, as "s2.gm".
 */
export function isWhiteListed(account: string): boolean {
  return /(^|[-.])gm$/.test(account);
}
