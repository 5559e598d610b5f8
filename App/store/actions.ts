import {shallowEqual} from 'react-redux';

/**
 * `cartUpdateItemRequest` becomes `CART_UPDATE_ITEM_REQUEST`. Consecutive capitals stay one word:
 * `getQROrders` becomes `GET_QR_ORDERS`.
 */
type ActionType<
  Name extends string,
  Done extends string = '',
  Last extends string = '',
> = Name extends `${infer Char}${infer Rest}`
  ? ActionType<
      Rest,
      `${Done}${StartsWord<Last, Char, Rest> extends true ? '_' : ''}${Uppercase<Char>}`,
      Char
    >
  : Done;

type IsCapital<Char extends string> = Char extends Lowercase<Char> ? false : true;
type StartsWord<Last extends string, Char extends string, Rest extends string> = Last extends ''
  ? false
  : IsCapital<Char> extends false
    ? false
    : IsCapital<Last> extends false
      ? true
      : Rest extends `${infer Next}${string}`
        ? Next extends Uppercase<Next>
          ? false
          : true
        : false;

const toActionType = (name: string) =>
  name.replace(/[a-z\d](?=[A-Z])|[A-Z](?=[A-Z][a-z])/g, '$&_').toUpperCase();

type Makers = Record<string, (...args: never) => object | undefined>;
type Creator<Type extends string, Maker extends Makers[string]> = {
  (
    ...args: Parameters<Maker>
  ): {type: Type} & (ReturnType<Maker> extends object ? ReturnType<Maker> : unknown);
  type: Type;
};
type TypeOf<Name extends string, Types> = Name extends keyof Types
  ? Types[Name] & string
  : ActionType<Name>;

/**
 * Union of all actions that a set of creators returns, for example `ActionsOf<typeof cartActions>`.
 */
export type ActionsOf<Actions extends Record<string, (...args: never) => unknown>> = ReturnType<
  Actions[keyof Actions]
>;

/**
 * Creates action creators from functions that return an action's fields. The action type is derived
 * from the creator's name. `types` overrides it for actions that are known by another type outside
 * the app, for example to the server.
 */
export const createActions = <
  M extends Makers,
  const Types extends {[Name in keyof M]?: string} = object,
>(
  makers: M,
  types?: Types,
) =>
  Object.fromEntries(
    Object.entries(makers).map(([name, fields]) => {
      const type = types?.[name] ?? toActionType(name);
      const create = (...args: unknown[]) => ({...fields(...(args as never)), type});
      return [name, Object.assign(create, {type})];
    }),
  ) as unknown as {[Name in keyof M & string]: Creator<TypeOf<Name, Types>, M[Name]>};

type Handlers<State, Action extends {type: string}> = {
  [Type in Action['type']]?: (state: State, action: Extract<Action, {type: Type}>) => State;
};

export type Creators = Record<string, (...args: never[]) => unknown>;

/**
 * Handlers for the actions of one topic. A slice combines several of these tables into its reducer.
 */
export type HandlersOf<State, Actions extends Creators> = Handlers<
  State,
  ActionsOf<Actions> & {type: string}
>;

/**
 * Creates a reducer from a table of handlers. A handler for an unknown action type is a type error.
 * If a handler changes nothing, the state object stays the same, so that no component re-renders.
 */
export const createReducer =
  <State extends object, Action extends {type: string}>(
    initial: State,
    handlers: Handlers<State, Action>,
  ) =>
  (state: State = initial, action: {type: string}): State => {
    const handler = Object.hasOwn(handlers, action.type) && handlers[action.type as Action['type']];
    const next = handler ? handler(state, action as never) : state;
    return shallowEqual(state, next) ? state : next;
  };
