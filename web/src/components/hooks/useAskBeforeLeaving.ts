import { useEffect, useEffectEvent, useState } from 'react'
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
  /** The screen may still change its record before it disappears. That must not bring the question again. */
  const [isLeaving, setIsLeaving] = useState(false)
  const asks = hasChanges && !isLeaving
  useBlockUnload(asks)

  const ask = useEffectEvent(async () => {
    const isSure = await askConfirm({
      title: t('composer.leaveTitle'),
      message,
      confirmLabel: t('composer.leave'),
      cancelLabel: t('composer.stay'),
      danger: true,
    })
    if (isSure) {
      setIsLeaving(true)
      discard?.()
    }
    return isSure
  })

  useEffect(() => (asks ? askBeforeLeaving(() => ask()) : undefined), [asks])
}
