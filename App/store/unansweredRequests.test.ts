import {stopUnanswered} from './unansweredRequests';

test.each([
  {type: 'CART_REQUEST', reaches: true},
  {type: 'PROFILE_DATA_REQUEST', reaches: false},
  {type: 'GET_SHOP_OF_TOMORROW', reaches: false},
  {type: 'GET_CITY_SUCCESS', reaches: true},
  {type: 'REQUEST_PHONES_FAILED', reaches: true},
  {type: 'SET_CITY_ID', reaches: true},
  {type: 'GET_SHOP_OF_TOMORROW', data: [], reaches: true},
])(
  '$type, of which CART_REQUEST has a worker, reaches the slices: $reaches',
  ({reaches, ...action}) => {
    const warn = jest.spyOn(console, 'warn').mockImplementation();
    const next = jest.fn();
    const dispatch = stopUnanswered(['CART_REQUEST'])({} as never)(next);
    dispatch(action);
    dispatch(action);
    expect(next).toHaveBeenCalledTimes(reaches ? 2 : 0);
    expect(warn).toHaveBeenCalledTimes(reaches ? 0 : 1);
    warn.mockRestore();
  },
);
