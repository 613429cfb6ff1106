/*
 * Picks the editor for one section of the auto-reply draft and hands it the shared section props.
 * Most cases pass the props on unchanged to a section component. The hours have no component of
 * their own here: their toggle is bound straight to `draft.hours`, with a hint below it while the
 * toggle is off.
 */
import type { FlowSection } from '../../../data/flows/flowTemplates.ts'
import { useT } from '../../../i18n/useT.ts'
import { HoursToggle } from '../steps/HoursFields.tsx'
import { AccountsSection } from './sections/AccountsSection.tsx'
import { CodeSection } from './sections/CodeSection.tsx'
import { EventsSection } from './sections/EventsSection.tsx'
import { KeywordsSection } from './sections/KeywordsSection.tsx'
import { LinkSection } from './sections/LinkSection.tsx'
import { OpeningSection } from './sections/OpeningSection.tsx'
import { ReplySection } from './sections/ReplySection.tsx'
import { bindField, type SectionProps } from './sections/sectionProps.ts'
import { ThanksSection } from './sections/ThanksSection.tsx'

interface SectionBodyProps extends SectionProps {
  /**
   * `post` is excluded because the switch has no case for it. There is no default either, so a
   * section added to the union needs its own case, or the function returns undefined for it.
   */
  section: Exclude<FlowSection, 'post'>
}

export function SectionBody({ section, ...props }: SectionBodyProps) {
  const { t } = useT()
  switch (section) {
    case 'accounts':
      return <AccountsSection {...props} />
    case 'keywords':
      return <KeywordsSection {...props} />
    case 'code':
      return <CodeSection {...props} />
    case 'events':
      return <EventsSection {...props} />
    case 'hours':
      return (
        <>
          <HoursToggle {...bindField(props, 'hours')} />
          {!props.draft.hours.on && <p className="bm-hint">{t('flows.hours.always')}</p>}
        </>
      )
    case 'opening':
      return <OpeningSection {...props} />
    case 'thanks':
      return <ThanksSection {...props} />
    case 'message':
      return <ReplySection {...props} group="message" />
    case 'link':
      return <LinkSection {...props} />
  }
}
