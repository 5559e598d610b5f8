import type {TrademarkListItem} from 'App/api/records/trademark';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppStore} from 'App/helpers/hooks/store';
import {toText} from 'App/helpers/server/coerce';
import {selectSortName} from 'App/store/catalog/sorts';
import {stuffActions} from 'App/store/stuff';
import type {LinkParams} from 'App/store/stuff/links';

export const useOpenTrademark = () => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const {route} = usePressOrigin();
  return ({url}: TrademarkListItem) => {
    const sort = selectSortName(getState(), Constants.sortType.catalog);
    const {isOpenedFromMain}: LinkParams = route?.params ?? {};
    const link = `${AppConfig.baseUrl}/${toText(url).replace(/^\/+/, '')}`;
    dispatch(stuffActions.openUrl(link, {isOpenedFromMain, sort}));
  };
};
