import { Image } from 'lucide-react'
import { useState } from 'react'
import { GroupField } from '../../../../components/forms/GroupField.tsx'
import { MediaPicker } from '../../../../components/media/MediaPicker.tsx'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { prepareMailImage } from '../../../../data/mail/mailImages.ts'
import { useT } from '../../../../i18n/useT.ts'
import type { PicturePreparation } from './usePicturePreparation.ts'

interface PictureFieldProps {
  wsId: string
  src: string
  isLogo?: boolean
  preparation: PicturePreparation
  onChange: (picture: { mediaId: string; src: string }) => void
}

export function PictureField({ wsId, src, isLogo, preparation, onChange }: PictureFieldProps) {
  const { t } = useT()
  const [isPicking, setPicking] = useState(false)
  const { isRunning, error, prepare } = preparation

  function pick(mediaIds: string[]) {
    setPicking(false)
    const mediaId = mediaIds.at(-1)
    if (mediaId) void prepare(async () => onChange(await prepareMailImage(wsId, mediaId)))
  }

  const label = src ? 'mail.inspector.replaceImage' : 'mail.inspector.chooseImage'
  return (
    <GroupField className="bm-inspector-row" label={t('mail.inspector.image')}>
      <BusyButton
        className="bm-btn bm-btn-secondary bm-btn-small"
        busy={isRunning}
        icon={<Image size={16} aria-hidden />}
        onClick={() => setPicking(true)}
      >
        {t(isRunning ? 'mail.inspector.imageWorking' : label)}
      </BusyButton>
      {error && <Message tone="danger">{error}</Message>}
      {isPicking && (
        <MediaPicker onePicture isLogo={isLogo} wsId={wsId} onDone={pick} onClose={() => setPicking(false)} />
      )}
    </GroupField>
  )
}
