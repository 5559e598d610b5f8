import {fireEvent, screen} from '@testing-library/react-native';
import {startApp, tap} from './startApp';

jest.mock('expo-camera', () => {
  const {Component} = jest.requireActual('react');
  return {
    ...jest.requireActual('expo-camera'),
    Camera: {requestCameraPermissionsAsync: async () => ({granted: true})},
    CameraView: class extends Component {
      takePictureAsync = async () => ({uri: 'file:///photo.jpg', width: 600, height: 800});
      render = () => null;
    },
  };
});
// The menu that iOS draws can't be pressed here: the app's own takes its place.
jest.mock('App/platform/actionSheet', () => ({}));

const choose = async (field: string, option: string) => {
  await tap(screen.findByTestId(`${field}-inputContainer`));
  await tap(screen.findByTestId(`booleanRow-${option}`));
};

test('a buyer goes on with a claim, shows in a photo what is wrong, and wants the money back', async () => {
  startApp();
  await tap(screen.findByTestId('TabProfile'));
  await tap(screen.findByText('Возвраты товаров'));
  const draft = await screen.findByLabelText(/Черновик$/);
  fireEvent.press(draft);
  await tap(screen.findByText('Заказов выбрано: 1'));
  await tap(screen.findByText('Товаров выбрано: 1'));

  await choose('claimItemReasonId', 'Брак');
  await choose('claimItemSolutionId', 'Вернуть деньги');
  fireEvent.changeText(await screen.findByTestId('claimComment'), 'Моток распустился');
  await tap(screen.findByTestId('claimUploadButton'));
  await tap(screen.findByText('Сделать снимок/видео'));
  await tap(screen.findByLabelText('Снимок'));
  await screen.findByTestId('claimUploadButton-carousel');
  await tap(screen.findByText('Оформить претензию'));

  await tap(screen.findByText('Отправить претензию'));
  const claim: string = draft.props.accessibilityLabel;
  await screen.findByLabelText(claim.replace('Черновик', 'На рассмотрении'));
});
