import {renderInApp} from 'App/components/renderInApp';
import {setInstance} from 'App/navigation/navigationHandle';
import {fireEvent, screen} from '@testing-library/react-native';
import {SocialLoginBlock} from './SocialLoginBlock';

afterAll(() => setInstance());

test.each([
  {id: 'mailru', page: "the provider's own sign-in page"},
  {id: 'odnoklassniki', page: "the provider's own sign-in page"},
  {id: 'yandex', page: "the provider's own sign-in page"},
  {id: 'sberid', page: "the sign-in page of the shop's website", url: '/oauth/sberid'},
  {id: 'mts', page: "the sign-in page of the shop's website", url: '/oauth/mts'},
])('signing in with $id first opens $page', ({id, url}) => {
  const push = jest.fn();
  setInstance({push} as never);
  const socialNetworks = [{const: id, url: `/oauth/${id}`}];
  renderInApp(<SocialLoginBlock />, {state: {stuff: {socialNetworks} as never}});
  fireEvent.press(screen.getByTestId(`social-${id}`));
  const [[name, {content}]] = push.mock.calls;
  expect([name, content.props]).toEqual(['SocialLogin', {clientId: id, url}]);
});
