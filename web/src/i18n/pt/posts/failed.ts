/*
 * Portuguese wording for a post that failed, wholly or on some channels only.
 */
import type { failed as failedEn } from '../../en/posts/failed.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The Partial texts matter because part of the post is already live and deleting it here doesn't
 * remove it there. hintPartial quotes the label in failed.published, so change both together.
 */
export const failed: LanguagePackTexts<typeof failedEn> = {
  'failed.deleteConfirm': 'Excluir este post?',
  'failed.deleteConfirmPartial':
    'Excluir este post do Brindlemark? O que já foi publicado continua na plataforma. Se quiser que suma, remova lá também.',
  'failed.hint':
    'Tente de novo quando o problema estiver resolvido, ou transforme o post em rascunho para mudar o texto, a mídia ou o horário.',
  'failed.hintPartial':
    'Os canais marcados como Publicado já estão no ar. Tente de novo com o resto ou exclua o post aqui.',
  'failed.published': 'Publicado',
  'failed.title': 'Este post não foi publicado',
  'failed.titlePartial': 'Parte deste post não foi publicada',
  'failed.toDraft': 'Voltar para rascunho',
}
