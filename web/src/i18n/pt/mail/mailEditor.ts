/*
 * Provides Portuguese texts for the mail editor: subject and preheader fields, block limits, link
 * errors, keyboard dragging and the outcome of AI drafting. The map is constant and typed from the
 * English pack, and its {n} limits are left open, so the strings themselves do not fix how many
 * blocks fit. The AI messages separate several outcomes, including no draft, a block that has
 * gone, a block that changed meanwhile and a result already applied.
 */
import type { mailEditor as mailEditorEn } from '../../en/mail/mailEditor.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The limit texts use a plural noun and so read properly for counts above one: with {n} as 20,
 * mailFull says that a mail has room for 20 blocks and that one must be deleted first. The
 * one-minute delay in goesOut is fixed wording and has to match the real delay after the last
 * edit. The dragHelp text names the space bar, arrows and Escape, so a change to those keys needs
 * a change here.
 */
export const mailEditor: LanguagePackTexts<typeof mailEditorEn> = {
  'mail.editor.goesOut':
    'Este e-mail sai sozinho. O que você muda passa a valer um minuto depois da sua última palavra.',
  'mail.editor.toAutomation': 'Voltar para a automação',
  'mail.editor.ready': 'Seu novo e-mail está pronto.',
  'mail.editor.templateName': 'Dê primeiro um nome ao modelo.',
  'mail.editor.textFull': 'Isso é mais do que cabe em um bloco. Coloque o resto em outro bloco Texto.',
  'mail.editor.linkRefused':
    'Isso não é o endereço de uma página nem de um e-mail. Escreva assim: https://exemplo.com.',
  'mail.editor.ai.room': 'Um e-mail tem espaço para {n} blocos. O que vinha depois ficou de fora.',
  'mail.editor.ai.noDraft': 'Não veio nenhum texto. Tente de novo.',
  'mail.editor.ai.blockGone': 'Esse texto não está mais no e-mail.',
  'mail.editor.ai.blockChanged': 'O texto mudou nesse meio-tempo. Reescreva mais uma vez.',
  'mail.editor.ai.missed': 'O que você mudou no e-mail nesse meio-tempo continua do seu jeito.',
  'mail.editor.caption': 'Legenda',
  'mail.editor.linkLong': 'Este endereço é longo demais para um e-mail. Use um mais curto.',
  'mail.editor.dragHelp':
    'Aperte a barra de espaço para pegar o bloco, as setas para movê-lo e a barra de espaço de novo para soltá-lo. Com Escape, ele fica onde estava.',
  'mail.editor.subject': 'Assunto',
  'mail.editor.subjectHint': 'O que todo mundo vê primeiro',
  'mail.editor.preheader': 'Pré-cabeçalho',
  'mail.editor.preheaderHint': 'Aparece depois do assunto',
  'mail.editor.mailFull': 'Um e-mail tem espaço para {n} blocos. Exclua um para adicionar outro.',
  'mail.editor.columnFull': 'Uma coluna tem espaço para {n} blocos. Exclua um para adicionar outro.',
  'mail.editor.name': 'Nome do e-mail',
  'mail.editor.ai.applied': 'Já está no e-mail.',
}
