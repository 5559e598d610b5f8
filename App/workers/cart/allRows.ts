import type {ApiResponse} from 'App/api/ApiResponse';
import type {CartItem, CartResponse} from 'App/api/records/cart';

/** If one page fails, returns its failed response. */
export const loadAllRows = async (
  loadPage: (page: number) => Promise<ApiResponse<CartResponse>>,
): Promise<ApiResponse<CartItem[]>> => {
  const rows: CartItem[] = [];
  for (let page = 1; ; page++) {
    const response = await loadPage(page);
    if (!response.ok) {
      return response;
    }
    const {itemList = [], meta} = response.data ?? {};
    rows.push(...itemList);
    if (page >= (meta?.pageCount ?? 1)) {
      return {...response, data: rows};
    }
  }
};
