import type { preview as previewEn } from '../../../en/mail/messages/preview.ts'
import type { LanguagePackTexts } from '../../../LanguagePackTexts.ts'

/**
 * The size texts leave {kb} open but write the 100 KB limit into the sentence. With {kb} as 104,
 * overLimit reads "104 KB. Acima de 100 KB: ...", so picking it for a smaller size would
 * contradict itself, and moving the threshold means editing nearLimit and overLimit as well.
 */
export const preview: LanguagePackTexts<typeof previewEn> = {
  'mail.preview.title': 'Pré-visualização',
  'mail.preview.desktop': 'Computador',
  'mail.preview.phone': 'Celular',
  'mail.preview.darkSim': 'Modo escuro',
  'mail.preview.darkSimNote': 'É uma simulação aproximada. Nas caixas de entrada reais pode ficar diferente.',
  'mail.preview.showImages': 'Mostrar imagens',
  'mail.preview.contact': 'Ver como',
  'mail.preview.contactNone': 'Ninguém (texto alternativo)',
  'mail.preview.firstName': 'Nome',
  'mail.preview.lastName': 'Sobrenome',
  'mail.preview.fieldEmpty': 'em branco',
  'mail.preview.inboxLine': 'Como fica na caixa de entrada',
  'mail.preview.subjectEmpty': '(sem assunto)',
  'mail.preview.senderFallback': 'Sua empresa',
  'mail.preview.tabEmail': 'E-mail',
  'mail.preview.tabText': 'Texto simples',
  'mail.preview.textEmpty': 'Este e-mail ainda não tem texto.',
  'mail.size.title': 'Tamanho',
  'mail.size.kb': '{kb} KB',
  'mail.size.warnMark': '{kb} KB, onde algumas caixas de entrada começam a avisar',
  'mail.size.ok': '{kb} KB. Bem abaixo do tamanho que algumas caixas de entrada cortam.',
  'mail.size.nearLimit': '{kb} KB. Chegando perto dos 100 KB em que algumas caixas de entrada cortam.',
  'mail.size.overLimit': '{kb} KB. Acima de 100 KB: algumas caixas de entrada vão cortar este e-mail.',
}
