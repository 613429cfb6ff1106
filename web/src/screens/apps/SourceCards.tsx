/*
 * Shows a grid of cards that link to the contact import: one for CSV files and one for each listed
 * service. They all lead to the same page, and a service is passed on in the source parameter.
 */
import { ChevronRight } from 'lucide-react'
import { Link } from 'react-router'
import { BrandMark } from '../../components/ui/BrandMark.tsx'
import { useT } from '../../i18n/useT.ts'
import './SourceCards.css'

const CSV_IMPORT_PATH = 'contacts/import'

/**
 * The ids go into the link, the brand mark and the text keys, so a new entry needs a mark and both
 * texts. "as const" keeps them as exact strings for type checks.
 */
const IMPORT_SOURCE_CARDS = ['brevo', 'klaviyo'] as const

interface SourceCardsProps {
  wsId: string
}

export function SourceCards({ wsId }: SourceCardsProps) {
  return (
    <div className="bm-app-grid">
      <CsvImportCard wsId={wsId} />
      {IMPORT_SOURCE_CARDS.map((id) => (
        <ImportSourceCard key={id} id={id} wsId={wsId} />
      ))}
    </div>
  )
}

const CsvImportCard = ({ wsId }: SourceCardsProps) => (
  <SourceCard id="csv" to={`/w/${wsId}/${CSV_IMPORT_PATH}`} />
)

interface ImportSourceCardProps extends SourceCardsProps {
  id: (typeof IMPORT_SOURCE_CARDS)[number]
}

/**
 * For the workspace w1 and the id brevo, the link is /w/w1/contacts/import?source=brevo.
 */
const ImportSourceCard = ({ id, wsId }: ImportSourceCardProps) => (
  <SourceCard id={id} to={`/w/${wsId}/${CSV_IMPORT_PATH}?source=${id}`} />
)

interface SourceCardProps {
  id: 'csv' | ImportSourceCardProps['id']
  to: string
}

function SourceCard({ id, to }: SourceCardProps) {
  const { t } = useT()
  return (
    <Link className="bm-card bm-source-card" to={to}>
      <BrandMark brand={id} size={40} shape="rounded" />
      <span>
        <strong>{t(`apps.${id}.name`)}</strong>
        <span className="bm-secondary">{t(`apps.${id}.text`)}</span>
      </span>
      <ChevronRight size={20} aria-hidden />
    </Link>
  )
}
