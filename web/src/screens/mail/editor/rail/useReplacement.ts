import { useEffect, useRef } from 'react'
import { useIsSamePath } from '../../../../components/hooks/useIsSamePath.ts'
import { useT } from '../../../../i18n/useT.ts'
import { askConfirm } from '../../../../services/confirm.ts'

/**
 * Replaces the open e-mail with a new one. Resolves to false if the member declined, left the screen or chose another
 * e-mail.
 */
export type Replace = (make: () => unknown) => Promise<boolean>

/**
 * Asks before it replaces an e-mail that has blocks. Creating the new e-mail may take a while: if the member has left
 * the screen or chosen another one meanwhile, nothing is replaced.
 */
export function useReplacement(isEmpty: boolean, onApplyContent: (content: unknown) => void): Replace {
  const { t } = useT()
  const isStillHere = useIsSamePath()
  const isEmptyNow = useRef(isEmpty)
  const latest = useRef<symbol>(null)

  useEffect(() => {
    isEmptyNow.current = isEmpty
  }, [isEmpty])

  return async (make) => {
    const choice = Symbol()
    latest.current = choice
    const isWanted = () => isStillHere() && latest.current === choice
    let hasAgreed = false

    async function mayReplace() {
      if (isWanted() && !isEmptyNow.current && !hasAgreed) {
        hasAgreed = await askConfirm(t('mail.rail.replaceConfirm'))
        if (!hasAgreed) return false
      }
      return isWanted()
    }

    if (!(await mayReplace())) return false
    const content = await make()
    // The e-mail may have been empty before, and have blocks by now.
    if (!(await mayReplace())) return false
    onApplyContent(content)
    return true
  }
}
