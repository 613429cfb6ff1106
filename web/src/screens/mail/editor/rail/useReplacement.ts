import { useEffect, useRef } from 'react'
import { useIsSamePath } from '../../../../components/hooks/useIsSamePath.ts'
import { useT } from '../../../../i18n/useT.ts'
import { askConfirm } from '../../../../services/confirm.ts'

/** Resolves to whether the content of the open e-mail was replaced. */
export type Replace = (createContent: () => unknown) => Promise<boolean>

export function useReplacement(isEmpty: boolean, onApplyContent: (content: unknown) => void): Replace {
  const { t } = useT()
  const isStillHere = useIsSamePath()
  const isEmptyNow = useRef(isEmpty)
  const latestChoice = useRef<symbol>(null)

  useEffect(() => {
    isEmptyNow.current = isEmpty
  }, [isEmpty])

  return async (createContent) => {
    const choice = Symbol()
    latestChoice.current = choice
    const isCurrent = () => isStillHere() && latestChoice.current === choice
    let hasAgreed = false

    async function mayReplace() {
      if (isCurrent() && !isEmptyNow.current && !hasAgreed) {
        hasAgreed = await askConfirm(t('mail.rail.replaceConfirm'))
        if (!hasAgreed) return false
      }
      return isCurrent()
    }

    if (!(await mayReplace())) return false
    const content = await createContent()
    // The e-mail may have been empty at first, but not any more. Then ask before replacing it.
    if (!(await mayReplace())) return false
    onApplyContent(content)
    return true
  }
}
