import {toPageUrl} from 'App/platform/pageUrl';

type SamplePage = {
  /** Name of the company that the page belongs to. */
  owner: string;
  title: string;
  text: string;
  /** Buttons of the page. In browsers, a button without an address closes the page. */
  buttons: {title: string; address?: string}[];
};

/**
 * Returns a page that replaces an external website in the sample shop, for example that of a bank.
 * Its buttons lead to the same addresses as on the real website.
 */
export const getSamplePage = ({owner, title, text, buttons}: SamplePage): string =>
  toPageUrl(`<!DOCTYPE html>
<html lang="ru">
  <head>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width, initial-scale=1">
    <title>${owner}</title>
    <style>
      :root { color-scheme: light dark; --ground: #eef1f5; --card: #fff; --color: #1b1d23; --quiet: #666a73; }
      @media (prefers-color-scheme: dark) {
        :root { --ground: #0d0e11; --card: #1b1d23; --color: #fff; --quiet: #a6abb6; }
      }
      body {
        min-height: 100vh; margin: 0; padding: 16px; box-sizing: border-box;
        display: grid; place-items: center;
        background: var(--ground); color: var(--color); font: 16px/24px system-ui, sans-serif;
      }
      main { width: 100%; max-width: 360px; padding: 24px; box-sizing: border-box; border-radius: 16px; background: var(--card); }
      header { padding-bottom: 16px; border-bottom: 1px solid #8884; font-weight: bold; color: #0f8f6b; }
      h1 { margin: 24px 0 8px; font-size: 28px; line-height: 36px; }
      p { margin: 0 0 24px; color: var(--quiet); }
      a { display: block; margin-top: 12px; padding: 12px; border-radius: 8px; text-align: center; text-decoration: none; cursor: pointer; background: #8882; color: inherit; }
      a:first-of-type { background: #0f7d5e; color: #fff; }
    </style>
  </head>
  <body>
    <main>
      <header>${owner}</header>
      <h1>${title}</h1>
      <p>${text}</p>
      ${buttons.map(button => `<a role="button" tabindex="0"${button.address ? ` href="${button.address}"` : ''}>${button.title}</a>`).join('\n      ')}
    </main>
    <script>
      // In a browser, the app can't see which address this tab opens. Send the address to the app,
      // or to the sample shop if the app can't be reached.
      onclick = event => {
        const button = event.target.closest('a');
        if (!button || location.protocol !== 'blob:') {
          return;
        }
        event.preventDefault();
        if (button.href && opener) {
          opener.postMessage(button.href, location.origin);
        } else if (button.href) {
          new BroadcastChannel('visits').postMessage(button.href);
        }
        if (!button.href || !opener) {
          close();
        }
      };
    </script>
  </body>
</html>`);
