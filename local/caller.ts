/**
 * The signed-in person who sends a request, from their identity token. Without a sign-in, the caller is `undefined`.
 */
export interface Caller {
  uid: string
  email: string
  emailVerified: boolean
}
