import type { MailDocument } from '../../../../shared/mail/document/mailDocument.ts'
import { MailThumbnail } from './MailThumbnail.tsx'

interface LazyStarterThumbProps {
  /** Makes the e-mail once somebody is about to see it. */
  build: () => MailDocument
}

export const LazyStarterThumb = ({ build }: LazyStarterThumbProps) => (
  <MailThumbnail content={build} width={204} height={250} />
)
