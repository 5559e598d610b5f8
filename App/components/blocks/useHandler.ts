import {useAppDispatch} from 'App/helpers/hooks/store';
import type {Fields} from 'App/helpers/server/coerce';
import {stuffActions} from 'App/store/stuff';
import {useBlockContext} from './NestedBlocks';

/** Props of blocks that the user can press. A press runs the handler with this name. */
export type WithHandler = {handler?: string; handlerProps?: Fields};

export const useHandler = () => {
  const dispatch = useAppDispatch();
  const {listKey, indexItem, edition} = useBlockContext();
  // The handler may delete the block's row, so pass the row's position.
  const rowPosition = listKey === undefined ? undefined : {listKey, indexItem, edition};
  return (handler: string, handlerProps?: Fields) => {
    dispatch(stuffActions.handlerAction(handler, {...handlerProps, ...rowPosition}));
  };
};
