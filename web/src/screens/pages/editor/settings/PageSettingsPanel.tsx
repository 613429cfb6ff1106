/*
 * Shows a page's settings: name, address, language, the details for search engines and a QR code.
 * It keeps no state; values come in as props and edits go straight out through the setters. The
 * kind of page decides whether the address can be edited, and `liveUrl` decides whether the parts
 * meant for sharing appear.
 */
import { LOCALES, type Locale } from '../../../../../../shared/locales.ts'
import type { PageDocument } from '../../../../../../shared/pages/document/normalizePage.ts'
import { pageLimits } from '../../../../../../shared/pages/document/pageDocument.ts'
import type { PageRecord } from '../../../../../../shared/pages/document/pageRecord.ts'
import { Field } from '../../../../components/forms/Field.tsx'
import { GroupField } from '../../../../components/forms/GroupField.tsx'
import type { PagePreviewContext } from '../../../../components/pages/usePreviewContext.ts'
import { AddressLink } from '../../../../components/ui/AddressLink.tsx'
import { CopyButton } from '../../../../components/ui/CopyButton.tsx'
import { config } from '../../../../config.ts'
import { LOCALE_NAMES } from '../../../../i18n/locales.ts'
import { useT } from '../../../../i18n/useT.ts'
import { MediaField } from '../fields/MediaField.tsx'
import { TextArea, TextInput } from '../fields/textInputs.tsx'
import { PageAddressField } from './PageAddressField.tsx'
import { QrCodePanel } from './QrCodePanel.tsx'
import type { PageAddress } from './usePageAddress.ts'
import './PageSettingsPanel.css'

/** Pages don't distinguish Brazilian from European Portuguese. */
const LANGUAGE_NAMES: Record<Locale, string> = { ...LOCALE_NAMES, pt: 'Português' }

interface PageSettingsPanelProps {
  wsId: string
  page: PageRecord
  /**
   * Used for landing pages only. Other kinds live directly at the workspace's handle, so they show
   * that address as text, or a note if there is no handle.
   */
  address: PageAddress
  /** The workspace's part of the URL, before the page's own. Empty while the workspace has none. */
  handle: string
  /** The page's URL. Empty while the workspace has no handle. */
  url: string
  /**
   * The name is edited apart from `content`, through its own setter.
   */
  name: string
  setName: (name: string) => void
  content: PageDocument
  /**
   * Receives just the field that was changed, such as `{ title }`, so the implementation has to
   * merge it with the other fields.
   */
  setSeo: (fields: Partial<PageDocument['seo']>) => void
  /**
   * The select offers nothing but `LOCALES`, which is why its value can be cast to `Locale`.
   */
  setLang: (lang: Locale) => void
  /**
   * Passed on to the media field for the preview image.
   */
  ctx: PagePreviewContext
  canEdit: boolean
}

/**
 * An inner field takes the layout's place for each setting, and the limits on length come from
 * `pageLimits`, so the inputs stop at the same numbers that the shared page code defines.
 */
export function PageSettingsPanel(props: PageSettingsPanelProps) {
  const { wsId, page, address, handle, url, name, setName, content, setSeo, setLang, ctx, canEdit } = props
  const { t } = useT()
  const { seo, lang } = content
  // Empty unless the page is published and the workspace has a handle. Link, copy button and QR
  // code all depend on it, so that nobody copies or prints an address that doesn't lead to a live
  // page. For a draft with a handle, `url` is filled but `liveUrl` is still empty.
  const liveUrl = page.status === 'published' ? url : ''
  return (
    <>
      <Field label={t('pages.settings.name')} hint={t('pages.settings.nameHint')}>
        <TextInput max={pageLimits.name} value={name} onChange={setName} />
      </Field>
      <GroupField label={t('pages.settings.address')} className="bm-page-where">
        {page.kind === 'landing' ? (
          <PageAddressField page={page} address={address} handle={handle} canEdit={canEdit} />
        ) : (
          <p>{handle ? `${config.pagesDomain}/${handle}` : t('pages.settings.noHandle')}</p>
        )}
        {liveUrl && (
          <div className="bm-row">
            <AddressLink href={liveUrl} />
            <CopyButton
              staysCopied
              text={liveUrl}
              label={t('pages.settings.copy')}
              copiedLabel={t('pages.settings.copied')}
            />
          </div>
        )}
      </GroupField>
      <Field label={t('pages.settings.lang')} hint={t('pages.settings.langHint')}>
        <select value={lang} onChange={({ target }) => setLang(target.value as Locale)}>
          {LOCALES.map((language) => (
            <option key={language} value={language}>
              {LANGUAGE_NAMES[language]}
            </option>
          ))}
        </select>
      </Field>
      <div>
        <h2>{t('pages.settings.seo')}</h2>
        <p className="bm-muted bm-small">{t('pages.settings.seoHint')}</p>
      </div>
      <Field label={t('pages.settings.seoTitle')}>
        <TextInput max={pageLimits.seoTitle} value={seo.title} onChange={(title) => setSeo({ title })} />
      </Field>
      <Field label={t('pages.settings.seoDescription')}>
        <TextArea
          rows={2}
          max={pageLimits.seoDescription}
          value={seo.description}
          onChange={(description) => setSeo({ description })}
        />
      </Field>
      <GroupField label={t('pages.settings.seoImage')} hint={t('pages.settings.seoImageHint')}>
        <MediaField
          wsId={wsId}
          label={t('pages.settings.seoImage')}
          mediaId={seo.imageMediaId}
          ctx={ctx}
          canEdit={canEdit}
          onChange={({ mediaId }) => setSeo({ imageMediaId: mediaId })}
        />
      </GroupField>
      {liveUrl && (
        <section aria-labelledby="qr-title">
          <h2 id="qr-title">{t('pages.qr.title')}</h2>
          <QrCodePanel url={liveUrl} />
        </section>
      )}
    </>
  )
}
