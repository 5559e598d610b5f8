import type {fetchFile as fetchFromServer} from './fetchFile';

/** The sample shop has no site that would write its documents. */
export const fetchFile: typeof fetchFromServer = async ({address}) => {
  const {getPaper} = await import('App/fixtures/shop/papers');
  const paper = getPaper(address);
  return typeof paper === 'string' ? fetch(paper) : new Response(paper);
};
