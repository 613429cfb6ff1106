import { useEffect, useRef } from 'react'
import { useStillHere } from '../../../../components/hooks/useStillHere.ts'
import { useT } from '../../../../i18n/useT.ts'
import { askConfirm } from '../../../../services/confirm.ts'

/** Makes the e-mail when it is wanted, and says whether it has taken the place of the open one. */
export type Replace = (make: () => unknown) => Promise<boolean>

/**
 * Replaces the open e-mail, unless its person would rather keep what is in it. Making the other one may take a while:
 * who has left by then, or has chosen something else, does not find theirs replaced.
 */
export function useReplacement(isEmpty: boolean, onApplyContent: (content: unknown) => void): Replace {
  const { t } = useT()
  const isStillHere = useStillHere()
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
    // Somebody may have begun to write in what was empty.
    if (!(await mayReplace())) return false
    onApplyContent(content)
    return true
  }
}
