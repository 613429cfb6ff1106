/** The keys that other programs have. */
export function ApiKeyList() {
  return null
}
