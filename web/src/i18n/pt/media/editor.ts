/*
 * Portuguese wording for making an image with text, font, size and darkening, then saving it to
 * the library.
 */
import type { editor as editorEn } from '../../en/media/editor.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * noLogo spells out a menu path, so it has to change if those settings are renamed in Portuguese.
 */
export const editor: LanguagePackTexts<typeof editorEn> = {
  'editor.addText': 'Adicionar texto',
  'editor.addTextToSelected': 'Adicionar texto à última imagem selecionada',
  'editor.createNew': 'Criar imagem',
  'editor.darken': 'Escurecer foto',
  'editor.font': 'Fonte',
  'editor.fontLoading': 'A fonte ainda está carregando. Tente de novo em um segundo.',
  'editor.name': 'Nome na biblioteca',
  'editor.nameHint': 'Opcional',
  'editor.noLogo': 'Ainda não há logo no kit da marca (Configurações → Kit da marca)',
  'editor.save': 'Salvar nova imagem',
  'editor.size': 'Tamanho',
}
