import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {Description} from './Description';

test('an HTML description in the catalogue is shown as plain text on one line, with "₽" instead of "руб."', () => {
  renderInApp(
    <Description
      value={'<p>Набор 20&times;30 см,<br>до +60&deg;C,\r\nот 5 руб.</p>Есть <b>чай</b>'}
    />,
  );
  expect(screen.getByText('Набор 20×30 см, до +60°C, от 5 ₽ Есть чай')).toBeVisible();
});
