import type {Agreement} from 'App/api/records/user';
import {renderInApp} from 'App/components/renderInApp';
import {mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {userBindings} from 'App/workers/user/userBindings';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {type AgreementsHandle, NewAgreements} from './NewAgreements';

const terms: Agreement = {
  name: 'terms',
  isRequired: true,
  screen: ['registration'],
  templates: {bottom_text: 'Принимаю {link}'},
  data: {link: {type: 'link', value: 'условия', url: '/terms/'}},
};
const news: Agreement = {name: 'news', screen: ['registration', 'order']};
const elsewhere: Agreement = {name: 'elsewhere', isRequired: true, screen: ['order']};

const show = async (getAgreements: jest.Mock) => {
  const {store} = startTestStore({getAgreements}, ...userBindings);
  const ref = createRef<AgreementsHandle>();
  const onPress = jest.fn();
  renderInApp(<NewAgreements ref={ref} screen="registration" onPress={onPress} />, {store});
  await act(async () => undefined);
  const isMissing = () => {
    let result: boolean | undefined;
    act(() => {
      result = ref.current?.checkErrors();
    });
    return result;
  };
  return {isMissing, onPress};
};

test('a required consent is reported as missing until the user agrees to it', async () => {
  const {isMissing, onPress} = await show(mockSuccess([terms, null, news, elsewhere]));
  expect(isMissing()).toBe(true);
  fireEvent.press(screen.getByTestId('terms-false-true'));
  expect(onPress).toHaveBeenLastCalledWith({terms: true});
  expect(screen.getByLabelText('Принимаю условия')).toBeChecked();
  expect(isMissing()).toBe(false);
  expect(screen.queryByTestId('elsewhere')).toBeNull();
});

test('if the consents of a form fail to load, they are reported as missing until a retry loads them', async () => {
  const getAgreements: jest.Mock = mockClientError();
  const {isMissing} = await show(getAgreements);
  expect(isMissing()).toBe(true);
  getAgreements.mockImplementation(mockSuccess([news]));
  await act(async () => {
    fireEvent.press(screen.getByTestId('retryLine'));
  });
  expect(isMissing()).toBe(false);
});
