/** Where somebody lets another app into their workspace. */
export function ConnectAuthorizeScreen() {
  return null
}
