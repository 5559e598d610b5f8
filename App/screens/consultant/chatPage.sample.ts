import type {getChatPageSource as getPage} from './chatPage';

/** Chat page of the sample shop. It answers automatically. */
export const getChatPageSource: typeof getPage = ({isDarkMode}) => ({
  html: `<!doctype html><html lang="ru"><meta charset="utf-8">
    <meta name="viewport" content="width=device-width">
    <style>
      :root {${
        isDarkMode
          ? 'color-scheme: dark; --ground: #1b1d23; --card: #272a31; --color: #fff'
          : 'color-scheme: light; --ground: #fff; --card: #f5f6f8; --color: #1b1d23'
      }}
      body {display: flex; flex-direction: column; height: 100vh; margin: 0; font: 16px/22px system-ui, sans-serif; color: var(--color); background: var(--ground)}
      main {flex: 1; display: flex; flex-direction: column; gap: 8px; padding: 16px; overflow: auto}
      p {max-width: 75%; margin: 0; padding: 8px 12px; border-radius: 12px; background: var(--card); overflow-wrap: anywhere}
      p.own {align-self: flex-end; background: #0f7d5e; color: #fff}
      form {display: flex; gap: 8px; padding: 12px 16px; border-top: 1px solid #8884}
      input, button {height: 44px; border: 0; border-radius: 8px; font: inherit}
      input {flex: 1; min-width: 0; padding: 0 12px; background: var(--card); color: inherit}
      button {padding: 0 16px; background: #0f7d5e; color: #fff}
    </style>
    <main aria-live="polite"><p>Здравствуйте! Чем помочь?</p></main>
    <form><input aria-label="Сообщение" placeholder="Сообщение"><button>Отправить</button></form>
    <script>
      const [talk, form, field] = ['main', 'form', 'input'].map(name => document.querySelector(name));
      const say = (text, className = '') => {
        const line = talk.appendChild(Object.assign(document.createElement('p'), {className}));
        line.textContent = text;
        line.scrollIntoView();
      };
      form.onsubmit = event => {
        event.preventDefault();
        if (field.value.trim()) {
          say(field.value, 'own');
          field.value = '';
          setTimeout(say, 800, 'Это демоверсия. В настоящем магазине вам ответит консультант.');
        }
      };
    </script>`,
});
