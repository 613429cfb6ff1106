/** Used by tests that call `vi.mock('…/context/AuthContext.tsx')`. */
export const useAuth = () => ({ user: { uid: 'saga' } })
