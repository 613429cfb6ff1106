/**
 * Signs in a fixed user, whose id `saga` appears in the tests' document paths.
 */
export const useAuth = () => ({ user: { uid: 'saga' } })
