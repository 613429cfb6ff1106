/*
 * Portuguese wording for the media library and its picker, covering upload progress, empty states
 * and deletion.
 */
import type { media as mediaEn } from '../../en/media/media.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * "Enviado", "Enviando" and "Com falha" describe an upload, not the publishing of a post.
 * useSelected needs its .one twin because the adjective changes too: "Usar 1 selecionada" against
 * "Usar 3 selecionadas". deleteConfirm warns that posts using the file lose it.
 */
export const media: LanguagePackTexts<typeof mediaEn> = {
  'media.altText': 'Texto alternativo',
  'media.deleteConfirm': 'Excluir este arquivo? Os posts que usam o arquivo ficam sem ele.',
  'media.done': 'Enviado',
  'media.drop': 'Solte imagens ou vídeos aqui, ou clique para escolher',
  'media.dropShort': 'Enviar arquivo',
  'media.emptyLibrary': 'A biblioteca está vazia. Envie algo acima.',
  'media.emptyText':
    'Envie imagens ou vídeos. As imagens são recortadas automaticamente para cada plataforma.',
  'media.emptyTitle': 'Nenhuma mídia ainda',
  'media.failed': 'Com falha',
  'media.kind.image': 'Imagem',
  'media.kind.video': 'Vídeo',
  'media.name': 'Nome',
  'media.pickTitle': 'Escolher mídia',
  'media.subtitle': 'Imagens e vídeos para seus posts.',
  'media.title': 'Mídia',
  'media.uploaded': 'O arquivo já está na biblioteca. Para usar, escolha-o lá.',
  'media.uploading': 'Enviando',
  'media.useSelected': 'Usar {n} selecionadas',
  'media.useSelected.one': 'Usar {n} selecionada',
  'media.variants': 'Variações',
}
