/*
 * Supplies the wholesale page and its terms without a server: the first function returns a
 * complete HTML page as a data URL, the second returns its text directly. The type-only import
 * ties both to the signatures in `./wholesalePage` without loading that module.
 */
import type {getWholesalePage as getPage, getWholesaleTerms as getTerms} from './wholesalePage';

/** Replaces the website's page, because the sample shop has no website. */
export const getWholesalePage: typeof getPage = ({isDarkMode}) => {
  // The order matters: background, main text, then the paler text of the paragraph.
  const [background, color, quiet] = isDarkMode
    ? ['#1B1D23', '#fff', '#A6ABB6']
    : ['#fff', '#1B1D23', '#666A73'];
  const page = `<!doctype html><html lang="ru"><meta charset="utf-8">
    <meta name="viewport" content="width=device-width">
    <style>
      body {margin: 16px; font: 16px/24px sans-serif; background: ${background}; color: ${color}}
      table {width: 100%; border-collapse: collapse}
      td {padding: 12px 0; border-bottom: 1px solid #8884}
      td + td {text-align: right; font-weight: bold}
      p {color: ${quiet}}
    </style>
    <table>
      <tr><td>Товаров в корзине меньше чем на 10 000 ₽<td>Розничные цены
      <tr><td>На 10 000 ₽ и больше<td>Оптовые цены
    </table>
    <p>Оптовые цены действуют сразу на всю корзину. Сумма считается по розничным ценам.</p>`;
  // The encoding is necessary: an unescaped `#` of a colour would start the URL's fragment and cut
  // the page off there.
  return `data:text/html;charset=utf-8,${encodeURIComponent(page)}`;
};

export const getWholesaleTerms: typeof getTerms = () => ({
  title: 'Оптовые цены',
  content:
    '<p>Оптовые цены действуют, когда в корзине товаров на 10 000 ₽ по розничным ценам. Если их становится меньше, цены снова розничные.</p><p>Юрлица и ИП могут оплатить заказ по счёту. Дополнительную скидку на большую партию назовёт менеджер.</p>',
});
