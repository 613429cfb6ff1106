/*
 * Portuguese wording for writing an e-mail: block limits, link and drag help, replies about AI
 * text, and what the writer reads when their copy and the stored e-mail part ways. The object is
 * flat, so a dotted key is one plain string looked up whole. Its type is built from the English
 * object's type, and because that import is type-only it is erased at build time and the English
 * texts are not loaded through it.
 */
import type { newMail as newMailEn } from '../../en/mail/newMail.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * Tokens such as {n} are ordinary characters here and must survive translation unchanged; with n =
 * 20, mailFull reads "espaço para 20 blocos". The lost.* texts separate four cases: deleted, no
 * longer a draft, changed by someone else, and write access lost. Those for deletion, a rival
 * change and lost access also say where the user's text still is, so they can't be swapped.
 */
export const newMail: PackTexts<typeof newMailEn> = {
  'newMail.goesOut':
    'Este e-mail sai sozinho. O que você muda passa a valer um minuto depois da sua última palavra.',
  'newMail.toAutomation': 'Voltar para a automação',
  'newMail.ready': 'Seu novo e-mail está pronto.',
  'newMail.templateName': 'Dê primeiro um nome ao modelo.',
  'newMail.textFull': 'Isso é mais do que cabe em um bloco. Coloque o resto em outro bloco Texto.',
  'newMail.linkRefused':
    'Isso não é o endereço de uma página nem de um e-mail. Escreva assim: https://exemplo.com.',
  'newMail.ai.room': 'Um e-mail tem espaço para {n} blocos. O que vinha depois ficou de fora.',
  'newMail.ai.noDraft': 'Não veio nenhum texto. Tente de novo.',
  'newMail.ai.blockGone': 'Esse texto não está mais no e-mail.',
  'newMail.ai.blockChanged': 'O texto mudou nesse meio-tempo. Reescreva mais uma vez.',
  'newMail.ai.missed': 'O que você mudou no e-mail nesse meio-tempo continua do seu jeito.',
  'newMail.caption': 'Legenda',
  'newMail.linkLong': 'Este endereço é longo demais para um e-mail. Use um mais curto.',
  'newMail.dragHelp':
    'Aperte a barra de espaço para pegar o bloco, as setas para movê-lo e a barra de espaço de novo para soltá-lo. Com Escape, ele fica onde estava.',
  'newMail.subject': 'Assunto',
  'newMail.subjectHint': 'O que todo mundo vê primeiro',
  'newMail.preheader': 'Pré-cabeçalho',
  'newMail.preheaderHint': 'Aparece depois do assunto',
  'newMail.lost.gone':
    'Alguém apagou este e-mail enquanto você estava com ele aberto. Seu texto ainda está aqui.',
  'newMail.lost.locked': 'Este e-mail não é mais um rascunho. Suas últimas alterações não entraram nele.',
  'newMail.lost.contested':
    'Outra pessoa mudou este e-mail depois disso. O que você escreveu está só neste aparelho.',
  'newMail.keepAsNew': 'Manter o meu como um novo e-mail',
  'newMail.discard': 'Descartar o meu',
  'newMail.lost.role':
    'Agora você só pode ver este espaço de trabalho. O que você escreveu fica neste aparelho até você poder escrever de novo.',
  'newMail.mailFull': 'Um e-mail tem espaço para {n} blocos. Exclua um para adicionar outro.',
  'newMail.columnFull': 'Uma coluna tem espaço para {n} blocos. Exclua um para adicionar outro.',
  'newMail.name': 'Nome do e-mail',
  'newMail.ai.applied': 'Já está no e-mail.',
}
