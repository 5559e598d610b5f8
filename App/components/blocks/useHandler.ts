import {useAppDispatch} from 'App/helpers/hooks/store';
import type {Fields} from 'App/helpers/server/answers';
import {stuffActions} from 'App/store/stuff';

/** What blocks that can be pressed have in common: a press runs a handler by its name. */
export type WithHandler = {handler?: string; handlerProps?: Fields};

export const useHandler = () => {
  const dispatch = useAppDispatch();
  return (handler: string, handlerProps?: Fields) => {
    dispatch(stuffActions.handlerAction(handler, handlerProps));
  };
};
