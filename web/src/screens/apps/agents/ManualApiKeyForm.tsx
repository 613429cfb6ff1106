/** Makes a key for any other program. */
export function ManualApiKeyForm() {
  return null
}
