import {getInstance} from 'App/navigation/navigationHandle';
import {fireEvent, screen, waitFor} from '@testing-library/react-native';
import {getDocumentAsync} from 'expo-document-picker';
import {goBack, startApp, tap} from './startApp';

// Tests can't press the native menus of iOS, so let the app show its own.
jest.mock('App/platform/actionSheet', () => ({showActionSheet: undefined}));
jest.mock('expo-document-picker', () => ({getDocumentAsync: jest.fn()}));
const photo = {uri: 'file:///a.jpg', name: 'a.jpg', mimeType: 'image/jpeg', lastModified: 0};

const choose = async (picker: string, option: string) => {
  await tap(screen.findByTestId(`${picker}-inputContainer`));
  await tap(screen.findByTestId(`booleanRow-${option}`));
};

const attachPhoto = async () => {
  jest.mocked(getDocumentAsync).mockResolvedValue({canceled: false, assets: [photo]});
  await tap(screen.findByTestId('claimUploadButton'));
  await tap(screen.findByText('Выбрать файл'));
};

const beginClaim = async () => {
  startApp();
  await screen.findByText('Хиты продаж');
  getInstance()?.push('ClaimList');
  await tap(screen.findByText('Создать'));
  await tap(screen.findAllByTestId(/^claimOrderRow-/).then(([order]) => order as never));
  await tap(screen.findByText('Заказов выбрано: 1'));
  await tap(screen.findByRole('checkbox', {name: /^Пряжа/}));
  await tap(screen.findByText('Товаров выбрано: 1'));
  await choose('claimItemReasonId', 'Брак');
  fireEvent.changeText(await screen.findByTestId('claimComment'), 'Моток распустился');
};

test('if the user leaves the form of a new claim and returns, their comment is still there and they can send the claim', async () => {
  await beginClaim();
  goBack();
  await tap(screen.findByText('Товаров выбрано: 1'));
  await screen.findByDisplayValue('Моток распустился');
  await choose('claimItemSolutionId', 'Вернуть деньги');
  await attachPhoto();
  await screen.findByTestId('claimUploadButton-carousel');
  await tap(screen.findByTestId('nextButton'));
  await tap(screen.findByTestId('sendForm'));
  await waitFor(() =>
    expect(screen.getAllByLabelText(/^Претензия.*На рассмотрении$/)).toHaveLength(2),
  );
});

test("a user who goes back while their photo uploads learns that the claim wasn't sent", async () => {
  const never = new Promise(() => undefined);
  Object.assign(globalThis, {sampleAnswers: {addPhotoToClaimItem: never}});
  await beginClaim();
  await choose('claimItemSolutionId', 'Заменить товар');
  await attachPhoto();
  await screen.findByTestId('claimUploadButton-carousel');
  await tap(screen.findByTestId('nextButton'));
  goBack();
  await screen.findByText('Претензия не оформлена');
  expect(screen.queryByTestId('nextButton')).toBeNull();
  await tap(screen.findByText('Открыть'));
  await screen.findByDisplayValue('Моток распустился');
});
