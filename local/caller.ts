/** The signed-in person who sends a request. */
export interface Caller {
  uid: string
  email: string
  emailVerified: boolean
}
