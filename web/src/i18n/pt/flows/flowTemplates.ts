/*
 * Supplies Portuguese starter content for automations: cards that present each template, and the
 * ready-made messages a template begins with. The two groups address different readers. Card texts
 * speak to the user setting up the automation, while most 'flows.tpl.' strings are written in the
 * voice of the user's business to the people who message it; the AI instruction is directed at the
 * model instead. Keep that voice when editing, because these words are meant to be sent on.
 */
import type { flowTemplates as flowTemplatesEn } from '../../en/flows/flowTemplates.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Each card title has a twin with the same wording under a 'flows.tpl…Title' key, for example
 * "Responder comentários" for the comment template, so change both to keep them alike. Keywords
 * and openings also belong together: "guia" goes with the offer of the free guide, and "preço"
 * with the question about prices. Five messages contain {link}, and dropping it would leave a
 * reply that promises a link without one. The three public replies say the same thing in different
 * words, and each points to message requests, where the message may have landed.
 */
export const flowTemplates: LanguagePackTexts<typeof flowTemplatesEn> = {
  'flows.card.comment_to_dm.text': 'Alguém comenta uma palavra no seu post e recebe seu link no direct.',
  'flows.card.comment_to_dm.title': 'Responder comentários',
  'flows.card.default_reply.text':
    'Quando nada mais se encaixa, a pessoa fica sabendo que você responde logo. No máximo uma vez por dia.',
  'flows.card.default_reply.title': 'Responder todo o resto',
  'flows.card.dm_keyword.text': 'Alguém manda uma palavra para você e recebe seu link na hora.',
  'flows.card.dm_keyword.title': 'Responder mensagens',
  'flows.card.ref_link.text':
    'Coloque um QR code na vitrine ou um link na bio. Quem abrir é recebido com uma mensagem no chat.',
  'flows.card.ref_link.title': 'Abrir um chat com um link',
  'flows.card.story_mention.text': 'Alguém mostra você no story e recebe um agradecimento.',
  'flows.card.story_mention.title': 'Responder menções',
  'flows.card.story_reply.text':
    'Alguém responde ao seu story, nem que seja com um emoji, e recebe um convite para ver seu link.',
  'flows.card.story_reply.title': 'Responder a quem reage ao story',
  'flows.name.anyComment': 'Qualquer comentário',
  'flows.name.anyMessage': 'Qualquer mensagem',
  'flows.name.label': 'Nome da automação (só sua equipe vê)',
  'flows.pickSubtitle': 'Você pode mudar cada palavra, e nada é enviado até você salvar.',
  'flows.pickTitle': 'Escolha um primeiro passo popular',
  'flows.tpl.aiInstruction':
    'Responda de forma curta e simpática sobre o que oferecemos, nossos preços e nossos horários. Se não tiver certeza, diga que alguém da equipe responde logo.',
  'flows.tpl.commentKeyword': 'guia',
  'flows.tpl.defaultReply':
    'Oi! Obrigado pela mensagem! Respondemos assim que der, quase sempre no mesmo dia.',
  'flows.tpl.dmKeyword': 'preço',
  'flows.tpl.dmLink': 'Aqui estão nossos preços. Qualquer dúvida, é só chamar! {link}',
  'flows.tpl.dmOpening': 'Oi! Quer ver nossos preços?',
  'flows.tpl.emailAsk': 'Qual é o melhor e-mail para falar com você?',
  'flows.tpl.emailInvalid': 'Isso não parece um endereço de e-mail. Tenta de novo?',
  'flows.tpl.emailThanks': 'Anotado, obrigado!',
  'flows.tpl.followButton': 'Já sigo vocês',
  'flows.tpl.followNo':
    'Ainda não apareceu aqui que você segue a gente. Siga nosso perfil e toque no botão de novo.',
  'flows.tpl.followText':
    'Este link é para quem segue a gente. Siga nosso perfil, toque no botão, e ele é seu.',
  'flows.tpl.followUp': 'Oi de novo! Conseguiu ver o link? Aqui está mais uma vez: {link}',
  'flows.tpl.link': 'Aqui está! Depois conte o que achou. {link}',
  'flows.tpl.mentionThanks': 'Obrigado por marcar nosso perfil! Você alegrou nosso dia.',
  'flows.tpl.opening': 'Oi! Quer o guia gratuito?',
  'flows.tpl.openingButton': 'Me manda o link',
  'flows.tpl.publicReply': 'Já está no seu direct! Vale olhar também nas solicitações de mensagem.',
  'flows.tpl.publicReply2':
    'Tem mensagem nossa para você! Se não aparecer, olhe nas solicitações de mensagem.',
  'flows.tpl.publicReply3': 'Acabamos de mandar! Confira seu direct e as solicitações de mensagem.',
  'flows.tpl.refLink': 'Prontinho: {link}',
  'flows.tpl.refOpening': 'Oi! Que bom ter você por aqui! Quer ver mais?',
  'flows.tpl.storyLink': 'Aqui está: {link}',
  'flows.tpl.storyOpening': 'Oi! Obrigado por responder ao nosso story. Quer o link?',
  'flows.tplCommentTitle': 'Responder comentários',
  'flows.tplDefaultTitle': 'Responder todo o resto',
  'flows.tplDmTitle': 'Responder mensagens',
  'flows.tplMentionTitle': 'Responder menções',
  'flows.tplRefTitle': 'Abrir um chat com um link',
  'flows.tplStoryTitle': 'Responder a quem reage ao story',
}
