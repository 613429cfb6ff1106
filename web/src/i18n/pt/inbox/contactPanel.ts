/*
 * Provides the Portuguese texts for the panel beside a conversation that shows one contact: the
 * email address and where it came from, the state of the person's consent, the saved details,
 * recent activity and deletion. Consent has four basic labels, for not asked, waiting, accepted
 * and unsubscribed, and two further messages cover a yes that came through an import and is still
 * being checked or was turned down. The pack is a flat object typed against the English one.
 */
import type { contactPanel as contactPanelEn } from '../../en/inbox/contactPanel.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Sentences about the contact agree with the feminine noun "pessoa", which is why they say "ela"
 * whatever the contact's gender; keep that when rewording. The noFields text stops at "em" without
 * a full stop, so it reads as complete only with something placed after it. Both birthday texts
 * must name the same accepted forms: 1990-03-14 with a year, or 14 de março without one. In the
 * unreadable message, {field} stands inside quotation marks that belong to the text.
 */
export const contactPanel: LanguagePackTexts<typeof contactPanelEn> = {
  'inbox.contact': 'Contato',
  'inbox.contact.email': 'Endereço de e-mail',
  'inbox.contact.claim':
    'O sim veio deste endereço, que alguém escreveu neste chat. Pergunte por e-mail para ter certeza de que ele é mesmo da pessoa.',
  'inbox.contact.emailSource.flow': 'A pessoa escreveu em um chat.',
  'inbox.contact.emailSource.form': 'A pessoa preencheu em um formulário de cadastro.',
  'inbox.contact.emailSource.manual': 'Alguém da equipe adicionou.',
  'inbox.contact.invalidEmail': 'Este endereço de e-mail está incompleto. Confira e salve de novo.',
  'inbox.contact.consent': 'Receber seus e-mails',
  'inbox.contact.consent.none': 'Ninguém perguntou ainda',
  'inbox.contact.consent.pending': 'Aguardando resposta',
  'inbox.contact.consent.confirmed': 'Aceitou',
  'inbox.contact.consent.unsubscribed': 'Descadastrado',
  'inbox.contact.consentImport.waiting':
    'O Brindlemark ainda não conferiu como a pessoa disse sim. Até lá, ela não recebe e-mails.',
  'inbox.contact.consentImport.rejected':
    'O Brindlemark não aprovou como a pessoa disse sim, então ela não recebe e-mails.',
  'inbox.contact.consentSaveFirst':
    'Clique em Salvar primeiro. O sim aos seus e-mails vale para o endereço salvo, não para o que você está digitando.',
  'inbox.contact.pendingHint':
    'A pessoa já recebeu um e-mail seu para responder. Um novo vai se ela passar o endereço outra vez.',
  'inbox.contact.askConfirm': 'Perguntar por e-mail',
  'inbox.contact.askConfirmSent': 'Enviado. A pessoa aceita tocando no link do e-mail.',
  'inbox.contact.markAgreed': 'A pessoa já aceitou',
  'inbox.contact.markAgreedHint':
    'Só marque um sim que a própria pessoa deu, por exemplo quando esteve aí com vocês.',
  'inbox.contact.markAgreedDone': 'Anotado. Agora a pessoa pode receber seus e-mails.',
  'inbox.contact.fields': 'Dados',
  'inbox.contact.noFields': 'Quer anotar um aniversário ou um telefone? Adicione um campo em',
  'inbox.contact.listHint': 'Separe por vírgulas',
  'inbox.contact.birthdayHint': '1990-03-14 ou 14 de março',
  'inbox.contact.invalidBirthday':
    'Não deu para entender este aniversário. Escreva como 1990-03-14, ou como 14 de março, sem o ano.',
  'inbox.contact.unreadable': '"{field}" está incompleto. Preencha de novo ou deixe em branco.',
  'inbox.contact.save': 'Salvar',
  'inbox.contact.flow': 'Última automação',
  'inbox.contact.clicks': 'Links que a pessoa abriu',
  'inbox.contact.noFlow': 'Nenhuma ainda',
  'inbox.contact.noClicks': 'Nenhum ainda',
  'inbox.contact.openContacts': 'Todos os contatos',
  'inbox.contact.delete': 'Excluir contato',
  'inbox.contact.deleteTitle': 'Excluir este contato?',
  'inbox.contact.deleteText':
    'A conversa, tudo o que vocês anotaram aqui e os comentários da pessoa nesta conta são excluídos, e ela não recebe mais automações. Isso não pode ser desfeito. Se ela escrever de novo, volta como um contato novo.',
  'inbox.contact.deleteConfirm': 'Excluir de vez',
}
