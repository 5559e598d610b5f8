import {descriptions} from 'App/fixtures/shop/descriptions';
import {findGood} from 'App/fixtures/shop/goods';
import type {getDescriptionPage as getPage} from './getDescriptionPage';

/** The sample shop has no website, so this function generates the description pages. */
export const getDescriptionPage: typeof getPage = ({serverUrl, itemSid, isDarkMode}) => {
  const good = findGood('sid', itemSid);
  if (!good) {
    return {uri: `${serverUrl}/product-description/${itemSid}/`};
  }
  const {picture} = findGood('id', good.variantIds[0]) ?? good;
  const [background, color] = isDarkMode ? ['#1b1d23', '#fff'] : ['#fff', '#1b1d23'];
  return {
    html: `<!doctype html><html lang="ru"><meta charset="utf-8">
      <meta name="viewport" content="width=device-width">
      <style>body {font: 14px/20px system-ui, sans-serif; background: ${background}; color: ${color}}</style>
      ${descriptions[picture]}`,
  };
};
