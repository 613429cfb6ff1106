/*
 * Shows the dialog in which a new e-mail draft is started from a ready-made starter, an earlier
 * campaign or a template. While the workspace has no stored brand kit, `BrandStep` comes first,
 * until the kit is saved or the step is skipped. All three tabs create their draft through the
 * same `create` of `useNewDraft`, so they share its progress, its error and its limit of one draft
 * at a time.
 */
import { useMemo, useState } from 'react'
import { DEFAULT_BRAND_STYLE, withBrandDefaults } from '../../../../../shared/brand/kit.ts'
import type { StarterKind, StarterOptions } from '../../../../../shared/mail/starters/buildStarter.ts'
import { saveBrand, useBrand } from '../../../data/brand/brand.ts'
import { createCampaign, duplicateCampaign, useLatestCampaigns } from '../../../data/mail/campaigns.ts'
import { toAbsoluteUrl } from '../../../data/mail/mailImages.ts'
import { useMailTemplates } from '../../../data/mail/mailTemplates.ts'
import { useAttachedMedia, usePictureUrl } from '../../../data/media/media.ts'
import { useT } from '../../../i18n/useT.ts'
import { Dialog } from '../../dialogs/Dialog.tsx'
import { Loading } from '../../ui/Loading.tsx'
import { Message } from '../../ui/Message.tsx'
import { PressedTabs } from '../../ui/PressedTabs.tsx'
import { BrandStep, type InitialBrandStyle } from './BrandStep.tsx'
import { StarterGrid } from './StarterGrid.tsx'
import { StoredMailPicker } from './StoredMailPicker.tsx'
import { type NewDraft, useNewDraft } from './useNewDraft.ts'
import { useStarters } from './useStarters.ts'
import './StarterPicker.css'

/**
 * The order of the tabs on screen. Each name is also the end of a text key,
 * `mail.starterPicker.tab.`, so a new tab needs a text too.
 */
const TABS = ['starters', 'previous', 'templates'] as const

const MAX_PREVIOUS = 24

interface StarterPickerProps {
  wsId: string
  /** Also called just before the new draft opens. */
  onClose: () => void
}

export function StarterPicker({ wsId, onClose }: StarterPickerProps) {
  const { t } = useT()
  // `brand` keeps the rest of the answer, of which `loading` and `error` are used below.
  const { profile, kit: storedKit, ...brand } = useBrand(wsId)
  const [isSkipped, setSkipped] = useState(false)
  // Lives here rather than in `BrandStep`, so that the choices outlast the step: after a skip,
  // they still colour the starters, though they aren't saved.
  const [brandStyle, setBrandStyle] = useState<InitialBrandStyle>(DEFAULT_BRAND_STYLE)
  const [tab, setTab] = useState<(typeof TABS)[number]>('starters')
  // Only the open tab passes the workspace's id to its list, and the other one passes null.
  const previous = useLatestCampaigns(tab === 'previous' ? wsId : null, MAX_PREVIOUS)
  const templates = useMailTemplates(tab === 'templates' ? wsId : null)
  const { creating, create, error } = useNewDraft(wsId, onClose)

  // If the brand can't be loaded, `BrandStep` is skipped until the picker closes. Otherwise, a late answer could show
  // `BrandStep` while the member is choosing from the list.
  const isBrandUnavailable = brand.error !== null
  // Setting state while rendering makes React render again at once, before the children. The check
  // of `isSkipped` stops this from repeating for ever.
  if (isBrandUnavailable && !isSkipped) setSkipped(true)
  // False while loading, because it isn't known yet whether there is a kit. It also turns false
  // when a saved kit arrives, which replaces `BrandStep` with the list.
  const lacksBrand = !brand.loading && !storedKit && !isSkipped

  // A stored kit is used as a whole, and `brandStyle` counts only without one. `onSave` below
  // stores this same object, so what is saved is what the starters show.
  const kit = storedKit ?? { ...DEFAULT_BRAND_STYLE, ...brandStyle }
  const { logoMediaId } = withBrandDefaults(kit)
  const logo = useAttachedMedia(wsId, logoMediaId ? [logoMediaId] : [], { hasLibrary: false }).byId[
    logoMediaId ?? ''
  ]
  // A logo that isn't ready yet is left out, so the thumbnails do without it until its status
  // changes.
  const logoUrl = usePictureUrl(logo?.status === 'ready' ? logo : undefined)
  const starters = useStarters(wsId, { profile, kit })

  // Serialised, so that `options` stays the same object until its contents change.
  const optionsJson = JSON.stringify({
    ...starters.options,
    logo: logoUrl && {
      mediaId: logoMediaId,
      src: toAbsoluteUrl(logoUrl),
      w: 160,
      alt: starters.options.workspaceName,
    },
  } satisfies StarterOptions | { logo: unknown })
  // Switching tabs, for example, renders the picker again and builds new objects, but the same
  // JSON. The memo then returns the earlier object, and `StarterGrid` keeps its thumbnails.
  const options = useMemo<StarterOptions>(() => JSON.parse(optionsJson), [optionsJson])

  // The draft doesn't use `options` from above: `starters.build` prepares the logo for the e-mail
  // itself. If that fails or takes too long, the draft is still created, and `notice` carries the
  // message to `useNewDraft`.
  async function makeFromStarter(kind: StarterKind): Promise<NewDraft> {
    const { content, notice } = await starters.build(kind)
    return { id: await createCampaign(wsId, content), notice }
  }

  const title = t(lacksBrand ? 'mail.starterPicker.brandTitle' : 'mail.starterPicker.title')
  // This return has to stay below all the hooks, because React needs the same hooks in the same
  // order on every render.
  if (brand.loading || lacksBrand) {
    return (
      <Dialog title={title} onClose={onClose}>
        {brand.loading ? (
          <Loading label={t('mail.editor.loading')} />
        ) : (
          <BrandStep
            wsId={wsId}
            brandStyle={brandStyle}
            logo={logo}
            onChange={(changes) => setBrandStyle((before) => ({ ...before, ...changes }))}
            onSave={() => saveBrand(wsId, { kit })}
            onSkip={() => setSkipped(true)}
          />
        )}
      </Dialog>
    )
  }

  /**
   * `creating` names the source of the draft that is being created, such as "template:t1". Each tab gets only its own
   * ids, here "t1".
   */
  const progressOf = (source: string) => ({
    isBusy: creating !== '',
    creating: creating.startsWith(source) ? creating.slice(source.length) : undefined,
  })

  return (
    <Dialog wide title={title} onClose={onClose}>
      <div className="bm-stack">
        <PressedTabs
          value={tab}
          tabs={TABS.map((one) => ({ value: one, text: t(`mail.starterPicker.tab.${one}`) }))}
          onChange={setTab}
        />
        {error && <Message tone="danger">{error}</Message>}
        {tab === 'starters' && (
          <StarterGrid
            {...progressOf('starter:')}
            options={options}
            onChoose={(kind) => create(`starter:${kind}`, () => makeFromStarter(kind))}
          />
        )}
        {tab === 'previous' && (
          <StoredMailPicker
            {...progressOf('campaign:')}
            list={previous}
            emptyText={t('mail.rail.noCampaigns')}
            onChoose={({ id }) =>
              create(`campaign:${id}`, async () => ({ id: await duplicateCampaign(wsId, id) }))
            }
          />
        )}
        {tab === 'templates' && (
          <StoredMailPicker
            {...progressOf('template:')}
            list={templates}
            emptyText={t('mail.rail.noTemplates')}
            onChoose={({ id, name, content }) =>
              create(`template:${id}`, async () => ({ id: await createCampaign(wsId, content, { name }) }))
            }
          />
        )}
      </div>
    </Dialog>
  )
}
