import { useAuth } from '../../context/AuthContext.tsx'
import { useLiveDocument } from '../../services/useLiveDocument.ts'

/** Whether the user is an operator. Undefined while loading, and false after an error. */
export function useIsAdmin(): boolean | undefined {
  const uid = useAuth().user?.uid ?? ''
  const { item, error } = useLiveDocument(uid && `platformAdmins/${uid}`, {
    label: '[admin] platformAdmins listener',
    toItem: (stored) => stored !== undefined,
  })
  return error ? false : item
}
