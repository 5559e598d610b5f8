import type {getOfferPage as getPage} from './getOfferPage';

/** The sample shop has no website, so it generates the page. */
export const getOfferPage: typeof getPage = ({name, description}, scheme) => {
  const [background, color, card] =
    scheme === 'dark' ? ['#1b1d23', '#fff', '#272a31'] : ['#fff', '#1b1d23', '#f5f6f8'];
  return {
    html: `<!doctype html><html lang="ru"><meta charset="utf-8">
      <meta name="viewport" content="width=device-width">
      <style>
        body {padding: 0 16px 86px; font: 16px/24px system-ui, sans-serif; background: ${background}; color: ${color}}
        h1 {margin: 0 0 8px; font-size: 20px}
        a {display: block; margin-top: 12px; padding: 16px; border-radius: 8px; background: ${card}; color: inherit; text-decoration: none}
        b {display: block}
      </style>
      <h1>${name}</h1>
      ${description}
      <a href="/mebel-i-interer/"><b>Мебель и интерьер</b>От двух одинаковых товаров</a>
      <a href="/kanctovary/"><b>Канцтовары</b>От десяти штук</a>
      <a href="/tvorchestvo-i-rukodelie/"><b>Творчество и рукоделие</b>От трёх мотков</a>`,
  };
};
