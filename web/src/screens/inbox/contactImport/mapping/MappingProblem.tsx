import { Message } from '../../../../components/ui/Message.tsx'
import { useT } from '../../../../i18n/useT.ts'

type ProblemCode = 'no_email' | 'two_email' | 'twice' | 'sensitive' | 'target'

interface MappingProblemProps {
  /**
   * A problem code. Some have a detail after a colon: the column's index (`sensitive:2`), or the field that two columns
   * are imported as (`twice:first_name`).
   */
  problem: string
  columns: { id: string; label: string }[]
}

export function MappingProblem({ problem, columns }: MappingProblemProps) {
  const { t } = useT()
  const [code] = problem.split(':') as [ProblemCode]
  return (
    <div className="bm-stack">
      <Message tone="danger" urgent={false}>
        {t(`import.map.problem.${code}`)}
      </Message>
      {columns.length > 0 && (
        <div className="bm-row">
          {columns.map(({ id, label }) => (
            <button
              key={id}
              type="button"
              className="bm-btn bm-btn-secondary bm-btn-small"
              onClick={() => document.getElementById(id)?.focus()}
            >
              {label}
            </button>
          ))}
        </div>
      )}
    </div>
  )
}
