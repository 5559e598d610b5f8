import {useAppDispatch} from 'App/helpers/hooks/store';
import type {Fields} from 'App/helpers/server/coerce';
import {stuffActions} from 'App/store/stuff';
import {useBlockContext} from './NestedBlocks';

/** What blocks that can be pressed have in common: a press runs a handler by its name. */
export type WithHandler = {handler?: string; handlerProps?: Fields};

export const useHandler = () => {
  const dispatch = useAppDispatch();
  const {listKey, indexItem, edition} = useBlockContext();
  // The handler may take its row out of the list.
  const place = listKey === undefined ? undefined : {listKey, indexItem, edition};
  return (handler: string, handlerProps?: Fields) => {
    dispatch(stuffActions.handlerAction(handler, {...handlerProps, ...place}));
  };
};
