/*
 * Holds the forms of the blocks that show outside content: images, videos and posts. Photos go
 * through `MediaField`, which reports an id and sometimes an alternative text; the image form
 * stores both, the video form only the id. The posts themselves come from `ctx`, and the block
 * stores just a heading and how many to show.
 */
import { parseVideoUrl } from '../../../../../../shared/pages/check/parseVideoUrl.ts'
import { pageLimits } from '../../../../../../shared/pages/document/pageDocument.ts'
import { Field } from '../../../../components/forms/Field.tsx'
import { GroupField } from '../../../../components/forms/GroupField.tsx'
import { Segmented } from '../../../../components/forms/Segmented.tsx'
import { OWN_URLS } from '../../../../data/pages/deploymentUrls.ts'
import { useT } from '../../../../i18n/useT.ts'
import { ChoiceField } from './ChoiceField.tsx'
import type { FieldsProps } from './fieldsProps.ts'
import { LinkInput } from './LinkInput.tsx'
import { MediaField } from './MediaField.tsx'
import { TextInput } from './textInputs.tsx'

/**
 * Keys are stored in `shape`, values are message keys.
 */
const SHAPES = {
  wide: 'pages.shape.wide',
  square: 'pages.shape.square',
  tall: 'pages.shape.tall',
  natural: 'pages.shape.natural',
} as const

/**
 * `set` goes straight to `MediaField`, whose result is already a valid partial of this block.
 * Picking a photo can so replace the alternative text in the same change. Wrapping it to pass only
 * `mediaId` would leave the old description in place. The link input doesn't get `allowForm`, so
 * "#form" counts as invalid here.
 */
export function ImageFields({ block, set, wsId, ctx, canEdit }: FieldsProps<'image'>) {
  const { t } = useT()
  return (
    <>
      <GroupField label={t('pages.field.image')}>
        <MediaField
          wsId={wsId}
          label={t('pages.field.image')}
          mediaId={block.mediaId}
          ctx={ctx}
          canEdit={canEdit}
          onChange={set}
        />
      </GroupField>
      <ChoiceField
        label="pages.field.shape"
        value={block.shape}
        texts={SHAPES}
        onChange={(shape) => set({ shape })}
      />
      <Field label={t('pages.field.alt')} hint={t('pages.field.altHint')}>
        <TextInput max={pageLimits.alt} value={block.alt} onChange={(alt) => set({ alt })} />
      </Field>
      <Field label={t('pages.field.caption')}>
        <TextInput value={block.caption} onChange={(caption) => set({ caption })} />
      </Field>
      <Field label={t('pages.field.imageLink')} hint={t('pages.field.optional')}>
        <LinkInput value={block.href} onChange={(href) => set({ href })} />
      </Field>
    </>
  )
}

/**
 * The cover reuses `MediaField` but takes only `mediaId` from its result, so an alternative text
 * sent along doesn't end up in the block.
 */
export function VideoFields({ block, set, wsId, ctx, canEdit }: FieldsProps<'video'>) {
  const { t } = useT()
  const { href, title, mediaId } = block
  // An empty link is no error, since the member may not have entered one yet. `LinkInput` checks
  // only whether the text is a usable link; this check also demands a video. A link to an ordinary
  // page can pass the first and still fail here.
  const isInvalid = href !== '' && !parseVideoUrl(href, OWN_URLS)
  return (
    <>
      <Field
        label={t('pages.field.videoLink')}
        hint={t('pages.field.videoHint')}
        error={isInvalid && t('pages.field.videoBad')}
      >
        <LinkInput value={href} onChange={(value) => set({ href: value })} />
      </Field>
      <Field label={t('pages.field.videoTitle')}>
        <TextInput value={title} onChange={(value) => set({ title: value })} />
      </Field>
      <GroupField label={t('pages.field.videoCover')} hint={t('pages.field.videoCoverHint')}>
        <MediaField
          wsId={wsId}
          label={t('pages.field.videoCover')}
          mediaId={mediaId}
          ctx={ctx}
          canEdit={canEdit}
          onChange={({ mediaId: chosen }) => set({ mediaId: chosen })}
        />
      </GroupField>
    </>
  )
}

/**
 * `as const` keeps the type at 3, 6 or 9 instead of any number, so the chosen value fits the
 * block's `count`.
 */
const COUNTS = [3, 6, 9] as const

/**
 * The note about missing posts waits for `arePostsLoaded`. An empty list before that only means
 * that loading isn't finished.
 */
export function PostsFields({ block, set, ctx }: FieldsProps<'posts'>) {
  const { t } = useT()
  return (
    <>
      <Field label={t('pages.field.heading')}>
        <TextInput value={block.heading} onChange={(heading) => set({ heading })} />
      </Field>
      <GroupField label={t('pages.field.count')} hint={t('pages.field.postsHint')}>
        <Segmented
          value={block.count}
          options={COUNTS.map((value) => ({ value, text: value }))}
          onChange={(count) => set({ count })}
        />
      </GroupField>
      {ctx.posts.length === 0 && ctx.arePostsLoaded && <p className="bm-muted">{t('pages.field.noPosts')}</p>}
    </>
  )
}
