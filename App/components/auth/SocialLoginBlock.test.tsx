import {renderInApp} from 'App/components/renderInApp';
import {setInstance} from 'App/navigation/navigationHandle';
import {fireEvent, screen} from '@testing-library/react-native';
import {SocialLoginBlock} from './SocialLoginBlock';

afterAll(() => setInstance());

test.each([
  ['mailru', undefined],
  ['odnoklassniki', undefined],
  ['yandex', undefined],
  ['sberid', '/oauth/sberid'],
  ['mts', '/oauth/mts'],
])("%s: the sign-in starts at %s of the website, or else on the provider's own page", (id, url) => {
  const push = jest.fn();
  setInstance({push} as never);
  const socialNetworks = [{const: id, url: `/oauth/${id}`}];
  renderInApp(<SocialLoginBlock />, {state: {stuff: {socialNetworks} as never}});
  fireEvent.press(screen.getByTestId(`social-${id}`));
  const [[name, {content}]] = push.mock.calls;
  expect([name, content.props]).toEqual(['SocialLogin', {clientId: id, url}]);
});
