/*
 * Lets a member pick a template for one kind of page, creates the page and opens it.
 * TemplatePicker calls create with the choice, and the route is built from the id that createPage
 * returns.
 */
import { useNavigate } from 'react-router'
import type { BrandProfile } from '../../../../shared/brand/brand.ts'
import { pickPageLanguage } from '../../../../shared/pages/address/pageAddress.ts'
import type { PageKind } from '../../../../shared/pages/document/pageDocument.ts'
import type { TemplateId } from '../../../../shared/pages/templates/pageTemplates.ts'
import type { Workspace } from '../../../../shared/workspaces/workspaces.ts'
import { createPage } from '../../data/pages/pages.ts'
import { useT } from '../../i18n/useT.ts'
import { TemplatePicker } from './picker/TemplatePicker.tsx'

interface NewPageProps {
  kind: PageKind
  workspace: Workspace & { id: string }
  brand: BrandProfile
  onClose: () => void
}

export function NewPage({ kind, workspace, brand, onClose }: NewPageProps) {
  const { t, locale } = useT()
  const navigate = useNavigate()
  const { id: wsId } = workspace

  // The picker gets this promise, so a failed createPage reaches it as a rejection, and the picker
  // is neither closed nor left.
  async function create(templateId: TemplateId, useBrand: boolean, isStillHere: () => boolean) {
    // The page is first named after its template, in the language the member uses the app in.
    const name = t(`pages.tpl.${templateId}`)
    const { pageId } = await createPage({ wsId, templateId, useBrand, name, lang: locale })
    // A member who has left the screen finds the page in the list.
    if (!isStillHere()) return
    onClose()
    navigate(`/w/${wsId}/pages/${pageId}`)
  }

  return (
    <TemplatePicker
      kind={kind}
      kit={brand.kit}
      language={pickPageLanguage({ brand: brand.language, app: locale, workspace: workspace.locale })}
      brandName={workspace.name ?? ''}
      onCreate={create}
      onClose={onClose}
    />
  )
}
