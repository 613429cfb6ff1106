import { useEffect, useEffectEvent } from 'react'
import { useT } from '../../i18n/useT.ts'
import { askConfirm } from '../../services/confirm.ts'
import { askBeforeLeaving } from '../../services/leaving.ts'
import { useBlockUnload } from './useBlockUnload.ts'

interface UnsavedChanges {
  hasChanges: boolean
  /** Says what happens to the changes. */
  message: string
  discard?: () => void
}

/** For screens whose changes are planned work, and gone when the person leaves. Other forms don't ask. */
export function useAskBeforeLeaving({ hasChanges, message, discard }: UnsavedChanges): void {
  const { t } = useT()
  useBlockUnload(hasChanges)

  const ask = useEffectEvent(async () => {
    const isLeaving = await askConfirm({
      title: t('composer.leaveTitle'),
      message,
      confirmLabel: t('composer.leave'),
      cancelLabel: t('composer.stay'),
      danger: true,
    })
    if (isLeaving) discard?.()
    return isLeaving
  })

  useEffect(() => (hasChanges ? askBeforeLeaving(() => ask()) : undefined), [hasChanges])
}
