/** Input functions of selectors that take parameters after the state. */

export const getParams = <Param>(_state: unknown, param: Param): Param => param;

export const getSecondParams = <Param>(_state: unknown, _first: unknown, param: Param): Param =>
  param;

export const getThirdParams = <Param>(
  _state: unknown,
  _first: unknown,
  _second: unknown,
  param: Param,
): Param => param;
