/*
 * Shows one report if the route names a campaign, otherwise the list.
 */
import { useParams } from 'react-router'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { CampaignReport } from './CampaignReport.tsx'
import { ReportList } from './ReportList.tsx'

export function CampaignReportScreen() {
  const { campaignId } = useParams()
  const wsId = useWorkspace().current?.id ?? ''
  if (!campaignId) return <ReportList wsId={wsId} />
  // The key remounts the report for another campaign, so an open form or error isn't carried over.
  return <CampaignReport key={`${wsId}/${campaignId}`} wsId={wsId} campaignId={campaignId} />
}
