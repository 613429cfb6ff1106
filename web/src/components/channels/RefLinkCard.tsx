/*
 * Shows the ref link of a flow with a copy button, a QR code to download and a hint if the channel
 * lacks a setting that new people need. The link is built from the channel and the ref code, and
 * the QR code is drawn from the link. Copying and downloading share one attempt state, so there is
 * a single place for their errors. A link that was hidden appears once copying has failed, so that
 * it can be copied by hand.
 */
import { Check, Copy, Download } from 'lucide-react'
import { useMemo, useState } from 'react'
import type { Channel } from '../../../../shared/channels/channelHealth.ts'
import { i18nError } from '../../i18n/errorText.ts'
import type { MessageKey } from '../../i18n/messages.ts'
import { useT } from '../../i18n/useT.ts'
import { copyText, saveTextFile } from '../../services/nativeBridge.ts'
import { qrDataUri, qrFileName, qrSvg } from '../../utils/qr.ts'
import { useAttempt } from '../hooks/useAttempt.ts'
import { useTemporaryFlag } from '../hooks/useTemporaryFlag.ts'
import { BusyButton } from '../ui/BusyButton.tsx'
import { Message } from '../ui/Message.tsx'
import { refLink } from './chatLinks.ts'
import { LinkField } from './LinkField.tsx'
import './RefLinkCard.css'

interface RefLinkCardProps {
  flow: { name?: string; trigger?: { refCode?: string | null } }
  channel: Channel | null | undefined
  /**
   * Takes precedence over the ref code in the flow's trigger. Null or undefined falls back to the
   * trigger.
   */
  code?: string | null
  compact?: boolean
  /**
   * False leaves just the QR code and its buttons, until a copy fails.
   */
  showLink?: boolean
}

/** A ref link opens a chat with the business, and starts an auto-reply there. */
export function RefLinkCard({ flow, channel, code, compact = false, showLink = true }: RefLinkCardProps) {
  const { t } = useT()
  const { error, attempt } = useAttempt()
  const [isCopied, showCopied] = useTemporaryFlag(2000)
  // Stays true until the card unmounts, so the link does not vanish again when a later copy works.
  const [hasCopyFailed, setHasCopyFailed] = useState(false)
  const link = refLink(channel, code ?? flow.trigger?.refCode)
  // Drawn again only when the link changes, not when the copied flag or an error causes a render.
  // It must stay above the returns below, since React needs the same hooks on every render.
  const qr = useMemo(() => (link ? drawQrCode(link) : null), [link])

  // No channel renders nothing, while a channel without a link gets an explanation.
  if (!channel) return null
  if (!link) return <p className="bm-muted">{t('flows.code.noHandle')}</p>

  const missingSetting = findMissingSetting(channel)
  const copy = () =>
    attempt(async () => {
      // A false result means the copy failed without throwing, so it is turned into an error
      // below.
      if (await copyText(link)) return showCopied()
      setHasCopyFailed(true)
      // Thrown inside attempt, which puts the text into the error state shown at the bottom of the
      // card.
      throw i18nError('flows.code.copyFailed', 'The browser did not copy.')
    })

  const isLinkShown = showLink || hasCopyFailed
  // Built once and placed in one of two spots: beside the link if that is shown, otherwise under
  // the QR code's label. If the link is hidden and too long for a QR code, neither spot is
  // rendered.
  const copyButton = (
    <BusyButton
      icon={isCopied ? <Check size={16} /> : <Copy size={16} />}
      aria-label={t('flows.code.copy')}
      onClick={copy}
    >
      {t(isCopied ? 'flows.code.copied' : 'flows.code.copy')}
    </BusyButton>
  )

  return (
    <div className={compact ? 'bm-stack' : 'bm-stack bm-ref-card'}>
      {isLinkShown && (
        <div className="bm-field-row">
          <LinkField label={t('flows.code.link')} link={link} />
          {copyButton}
        </div>
      )}
      {qr && (
        <div className="bm-ref-code">
          <img src={qr.image} alt={t('flows.code.qr')} width={144} height={144} />
          <div className="bm-stack">
            <span className="bm-label">{t('flows.code.qr')}</span>
            {!isLinkShown && copyButton}
            <BusyButton
              icon={<Download size={16} />}
              onClick={() =>
                attempt(() =>
                  saveTextFile({ name: qrFileName(flow.name), text: qr.svg, mime: 'image/svg+xml' }),
                )
              }
            >
              {t('flows.code.download')}
            </BusyButton>
          </div>
          {missingSetting && <p className="bm-hint">{t(missingSetting)}</p>}
        </div>
      )}
      {error && <Message tone="danger">{error}</Message>}
    </div>
  )
}

/** Without these chat settings, the link starts nothing for people who are new in the chat. */
function findMissingSetting({ platform, messengerProfile }: Channel): MessageKey | null {
  // On Facebook only the Get Started button counts. A page with questions but without that button
  // still gets the hint.
  if (platform === 'facebook') return messengerProfile?.getStarted ? null : 'flows.code.getStarted'
  // A missing profile and an empty list of questions both end in the hint.
  return messengerProfile?.iceBreakers.length ? null : 'flows.code.requirements'
}

/**
 * Shared by both drawings, so the downloaded file and the image on screen have the same settings.
 */
const QR_OPTIONS = { size: 192 }

/** Null if the link is too long for a QR code. */
function drawQrCode(link: string) {
  try {
    // The SVG text is for the download, the data URI for the img element.
    return { svg: qrSvg(link, QR_OPTIONS), image: qrDataUri(link, QR_OPTIONS) }
  } catch {
    // Any error while drawing ends here. The card then leaves out the image and the download, but
    // the link still works.
    return null
  }
}
