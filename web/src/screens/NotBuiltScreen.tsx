import { PageHeader } from '../components/ui/PageHeader.tsx'
import type { MessageKey } from '../i18n/messages.ts'
import { useT } from '../i18n/useT.ts'

interface NotBuiltScreenProps {
  title: MessageKey
}

/** Holds the place of a screen that is still to come. */
export function NotBuiltScreen({ title }: NotBuiltScreenProps) {
  const { t } = useT()
  return (
    <>
      <PageHeader title={t(title)} />
      <p className="bm-secondary">{t('notBuilt.text')}</p>
    </>
  )
}
