/** Who asks, as their identity token says. Nobody signed in is `undefined`. */
export interface Caller {
  uid: string
  email: string
  emailVerified: boolean
}
