/*
 * Shows a page's address as a QR code and offers it as a PNG or an SVG file. The image on screen
 * is a data URI made while rendering, whereas a file is made only when its button is pressed. Both
 * buttons run their save through the same `attempt`, so a failure of either appears in one message
 * below them.
 */
import { Download } from 'lucide-react'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { downloadBlob, saveTextFile } from '../../../../services/nativeBridge.ts'
import { qrDataUri, qrSvg } from '../../../../utils/qr.ts'
import { pageQrFileName, QR_SIZE, qrPng } from './pageQr.ts'

/**
 * The size on the screen only. The saved files are made from `QR_SIZE`.
 */
const SHOWN_SIZE = 160

export function QrCodePanel({ url }: { url: string }) {
  const { t } = useT()
  const { error, attempt } = useAttempt()

  // `qrPng` rejects if the canvas gives no image. Nothing is downloaded then, and `attempt`
  // receives the error.
  const savePng = async () => downloadBlob(await qrPng(url), pageQrFileName(url, 'png'))
  const saveSvg = () =>
    saveTextFile({
      name: pageQrFileName(url, 'svg'),
      text: qrSvg(url, { size: QR_SIZE }),
      mime: 'image/svg+xml',
    })

  return (
    <div className="bm-page-qr">
      <img
        src={qrDataUri(url, { size: SHOWN_SIZE })}
        alt={t('pages.qr.alt', { url })}
        width={SHOWN_SIZE}
        height={SHOWN_SIZE}
      />
      <div className="bm-stack">
        <p className="bm-muted bm-small">{t('pages.qr.hint')}</p>
        <div className="bm-row">
          {(
            [
              ['png', savePng],
              ['svg', saveSvg],
            ] as const
          ).map(([format, save]) => (
            <BusyButton
              key={format}
              className="bm-btn bm-btn-secondary bm-btn-small"
              icon={<Download size={16} aria-hidden />}
              onClick={() => attempt(save)}
            >
              {t(`pages.qr.${format}`)}
            </BusyButton>
          ))}
        </div>
        {error && <Message tone="danger">{error}</Message>}
      </div>
    </div>
  )
}
