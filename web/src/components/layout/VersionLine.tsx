/*
 * Shows the short name of the build and when it was made.
 */
import { useT } from '../../i18n/useT.ts'
import { build } from '../../utils/build.ts'

export function VersionLine() {
  const { t } = useT()
  // The first 16 characters of an ISO time end with the minutes.
  const builtAt = build.builtAt.slice(0, 16).replace('T', ' ')
  return (
    <small className="bm-version" title={t('app.version')}>
      v{build.short} · {builtAt}
    </small>
  )
}
