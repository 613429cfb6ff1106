/*
 * Picks the form fields for a block by its type and passes all props on. Each type has its
 * component in `FIELDS`, so a new block type needs an entry there.
 */
import {
  ButtonFields,
  FormFields,
  HeadingFields,
  QuoteFields,
  SpacerFields,
  TextFields,
} from './basicFields.tsx'
import type { FieldsProps } from './fieldsProps.ts'
import { HeroFields } from './HeroFields.tsx'
import { FaqFields, LinksFields, ListFields, SocialFields } from './listFields.tsx'
import { ImageFields, PostsFields, VideoFields } from './mediaFields.tsx'

const FIELDS = {
  hero: HeroFields,
  heading: HeadingFields,
  text: TextFields,
  image: ImageFields,
  links: LinksFields,
  button: ButtonFields,
  form: FormFields,
  social: SocialFields,
  posts: PostsFields,
  video: VideoFields,
  list: ListFields,
  quote: QuoteFields,
  faq: FaqFields,
  spacer: SpacerFields,
}

export function BlockFields(props: FieldsProps) {
  // The lookup gives a union of components that each may expect their own block type, hence the
  // cast. The key comes from the same block that is passed on, which keeps the two matched.
  const Fields = FIELDS[props.block.type] as (props: FieldsProps) => React.ReactNode
  return <Fields {...props} />
}
