/*
 * Portuguese texts for the page that links the app with others. One part brings contacts in, from
 * a CSV file or straight from Brevo or Klaviyo; the other lets an AI app work here with a key of
 * its own. That second part runs in three steps: choose a level, copy the key, paste a prepared
 * text into the other app. The 'apps.setup.*' texts are shared by the apps, while 'apps.muse.*',
 * 'apps.claude.*' and the like hold an app's name, description and own numbered instructions.
 */
import type { apps as appsEn } from '../../en/apps/apps.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * {device} and {app} follow "no", so what goes in must suit a masculine noun: with
 * 'apps.device.unknown' the name 'Claude no {device}' becomes "Claude no computador". Some
 * sentences quote other texts and must change with them: 'apps.setup.afterDone' names "Pronto" and
 * "Suas chaves", 'apps.muse.levelNote' names "Avançado", and 'apps.setup.keyFirst' counts on the
 * key being step 2. Menu names such as Settings or Create new action stay in English to match the
 * labels in the other app, and BRINDLEMARK_API_KEY and the file names are literal.
 */
export const apps: LanguagePackTexts<typeof appsEn> = {
  'apps.contacts.title': 'Traga seus contatos',
  'apps.contacts.text':
    'Passe para o Brindlemark as pessoas da sua lista de e-mails. Nada é apagado no lugar de onde elas vêm.',
  'apps.csv.name': 'Arquivo CSV',
  'apps.csv.text': 'Kit, MailerLite, Shopify e outros: salve sua lista lá como arquivo CSV e traga para cá.',
  'apps.brevo.name': 'Brevo',
  'apps.brevo.text':
    'Traga seus contatos direto do Brevo com uma chave de API. Quem se descadastrou continua descadastrado.',
  'apps.klaviyo.name': 'Klaviyo',
  'apps.klaviyo.text':
    'Traga seus perfis direto do Klaviyo com uma chave que só pode ler. Quem se descadastrou continua descadastrado.',
  'apps.work.title': 'Use o Brindlemark a partir de outro app',
  'apps.work.text':
    'Deixe um app de IA que você já usa ler seu calendário e escrever posts no Brindlemark. Cada app recebe sua própria chave, e você escolhe o que ele pode fazer.',
  'apps.advanced.title': 'Avançado: criar uma chave por conta própria',
  'apps.advanced.text':
    'Para seu próprio código ou outro app que envie requisições web. Você escolhe o nome e o nível.',
  'apps.keys.title': 'Suas chaves',
  'apps.keys.text':
    'Cada app que você conecta recebe uma chave, e ela aparece aqui. Revogue a chave, e o app para de funcionar no Brindlemark na hora.',
  'apps.keys.created': 'Criada em {when}',
  'apps.keys.revokeNamed': 'Revogar {name}',
  'apps.setup.open': 'Começar',
  'apps.setup.step1': 'Escolha o que o app pode fazer',
  'apps.setup.step2': 'Copie sua chave',
  'apps.setup.step3': 'Cole no {app}',
  'apps.setup.recommended': 'Recomendado',
  'apps.level.read': 'Ele pode ver seus posts e seu calendário, mas não muda nada.',
  'apps.level.draft': 'Ele pode escrever rascunhos. Nada é publicado até você agendar.',
  'apps.level.publish': 'Ele também pode agendar e publicar posts sem perguntar a você.',
  'apps.setup.keyName': 'Nome da chave',
  'apps.setup.keyNameHint': 'O nome ajuda você a achar a chave depois. Mude se quiser.',
  'apps.setup.make': 'Criar minha chave',
  'apps.setup.copyKey': 'Copiar a chave',
  'apps.setup.shownOnce': 'Só aparece uma vez. Trate-a como uma senha.',
  'apps.setup.pasteThis': 'Texto para colar',
  'apps.setup.keyFirst': 'Crie antes sua chave no passo 2. Ela entra no texto para colar.',
  'apps.setup.done': 'Pronto',
  'apps.setup.cancel': 'Fechar',
  'apps.setup.help': 'Ajuda completa do {app}',
  'apps.setup.afterDone':
    'Depois que você tocar em Pronto, a chave não aparece mais. Você a encontra pelo nome em Suas chaves, onde pode revogá-la.',
  'apps.device.unknown': 'computador',
  'apps.muse.name': 'Meta Muse',
  'apps.muse.text':
    'O agente de IA da Meta. Ele pode ler seu calendário e escrever rascunhos com a voz da sua marca.',
  'apps.muse.keyName': 'Meta Muse',
  'apps.muse.levelNote':
    'O Muse começa com rascunhos, então nada é publicado sem você. Para outro nível, crie uma chave por conta própria em Avançado, no fim da página.',
  'apps.muse.step1': 'Abra o Muse e envie esta mensagem:',
  'apps.muse.step2':
    'Quando o Muse pedir a chave, guarde-a no Secure Credentials Store do Muse com o nome BRINDLEMARK_API_KEY. Nunca cole a chave no chat.',
  'apps.muse.step3': 'Quando o Sentinel perguntar, permita a conexão com {host}.',
  'apps.muse.step4':
    'Experimente: pergunte ao Muse o que há no seu calendário do Brindlemark na próxima semana.',
  'apps.claude.name': 'Claude',
  'apps.claude.text': 'Planeje e escreva posts em um chat com o Claude, no Claude Desktop ou no Claude Code.',
  'apps.claude.keyName': 'Claude no {device}',
  'apps.claude.which': 'Qual app do Claude?',
  'apps.claude.desktop.name': 'Claude Desktop',
  'apps.claude.code.name': 'Claude Code',
  'apps.claude.desktop.step1':
    'O Claude Desktop precisa do programa npx no computador. Ele vem com o Node.js, que você baixa em nodejs.org.',
  'apps.claude.desktop.step2':
    'No Claude Desktop, abra Settings, depois Developer, depois Edit Config. Um arquivo chamado claude_desktop_config.json se abre.',
  'apps.claude.desktop.step3':
    'Cole isto no arquivo e salve. Se o arquivo já tiver outros servidores, coloque a parte do Brindlemark junto deles.',
  'apps.claude.desktop.step4':
    'Feche o Claude Desktop, abra de novo e pergunte o que há no seu calendário do Brindlemark.',
  'apps.claude.code.step1': 'Abra um terminal e cole esta linha. Sua chave já está nela.',
  'apps.claude.code.step2':
    'Aperte Enter, inicie o Claude Code e pergunte o que há no seu calendário do Brindlemark.',
  'apps.chatgpt.name': 'ChatGPT',
  'apps.chatgpt.text': 'Crie seu próprio GPT que lê seu calendário e escreve posts no Brindlemark.',
  'apps.chatgpt.keyName': 'ChatGPT',
  'apps.chatgpt.step1':
    'Abra o editor de GPTs no ChatGPT e escolha Configure. Para ter um GPT próprio, é preciso um plano pago do ChatGPT.',
  'apps.chatgpt.step2': 'Dê um nome ao seu GPT, por exemplo Brindlemark.',
  'apps.chatgpt.step3':
    'No fim da página, aperte Create new action, depois Import from URL, e cole este endereço:',
  'apps.chatgpt.step4':
    'Em Authentication, escolha API Key e depois Auth Type Bearer. Cole sua chave e salve.',
  'apps.chatgpt.step5':
    'Aperte Create e escolha Only me. Qualquer pessoa com quem você compartilhar o GPT trabalharia no Brindlemark com a sua chave.',
  'apps.chatgpt.step6': 'Experimente: pergunte o que há no seu calendário do Brindlemark na próxima semana.',
  'apps.codex.name': 'Codex',
  'apps.codex.text':
    'O agente de programação da OpenAI. Planeje e escreva rascunhos pelo terminal ou pelo seu editor de código.',
  'apps.codex.keyName': 'Codex no {device}',
  'apps.codex.step1':
    'Abra o arquivo config.toml na pasta .codex, dentro da sua pasta pessoal. Se ele não existir, crie.',
  'apps.codex.step2': 'Cole isto no fim do arquivo e salve.',
  'apps.codex.step3':
    'Reinicie o Codex e pergunte o que há no seu calendário do Brindlemark. O Codex no terminal, no editor de código e no app do ChatGPT para computador lê este mesmo arquivo.',
  'apps.cursor.name': 'Cursor',
  'apps.cursor.text':
    'O editor de código com IA. Peça no chat dele para planejar e escrever rascunhos no Brindlemark.',
  'apps.cursor.keyName': 'Cursor no {device}',
  'apps.cursor.step1':
    'Abra o arquivo mcp.json na pasta .cursor, dentro da sua pasta pessoal. Se ele não existir, crie.',
  'apps.cursor.step2':
    'Cole isto no arquivo e salve. Se ele já tiver outros servidores, coloque a parte do Brindlemark junto deles.',
  'apps.cursor.step3': 'Reinicie o Cursor e pergunte no chat dele o que há no seu calendário do Brindlemark.',
}
