import type {Api} from 'App/api/Api';
import {catalogActions} from 'App/store/catalog';
import {selectCurrencyName} from 'App/store/user';
import {showFailure} from 'App/workers/showFailure';
import {call, put, select} from 'typed-redux-saga';

/**
 * Loads another colour or size of an item (`itemModificationId`). It replaces `itemId` in the list
 * `itemListID`.
 */
export function* getItemModification(
  api: Api,
  {
    itemModificationId,
    itemListID,
    itemId = itemModificationId,
  }: ReturnType<typeof catalogActions.itemModificationRequest>,
) {
  const currency = yield* select(selectCurrencyName);
  const response = yield* call(
    api.getItemsByField,
    'id' as const,
    String(itemModificationId),
    currency,
  );
  const data = response.ok ? response.data?.items?.[0] : undefined;
  if (data) {
    yield* put(catalogActions.itemModificationSuccess({data, itemListID, itemId}));
    if (itemListID) {
      yield* put(catalogActions.itemsDeliveryRequest({itemsId: [data.id], listId: itemListID}));
    }
  } else {
    yield* put(catalogActions.itemModificationFailure(itemId));
    yield* showFailure(response, 'Не удалось показать этот вариант. Попробуйте ещё раз');
  }
}
