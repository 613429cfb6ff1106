/** What tests of screens get by `vi.mock('…/context/AuthContext.tsx')`: Saga is signed in. */
export const useAuth = () => ({ user: { uid: 'saga' } })
