/*
 * Passes `build` on uncalled, so the document is built only once the thumbnail renders its e-mail.
 */
import type { MailDocument } from '../../../../shared/mail/document/mailDocument.ts'
import { MailThumbnail } from './MailThumbnail.tsx'

interface LazyStarterThumbProps {
  build: () => MailDocument
}

export const LazyStarterThumb = ({ build }: LazyStarterThumbProps) => (
  <MailThumbnail content={build} width={204} height={250} />
)
