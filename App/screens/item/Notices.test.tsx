import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {Notices} from './Notices';

test('adds a missing space after a link', async () => {
  const text = '<p>Есть <a href="/a/">скидка</a>до мая, <a href="/b/">подробнее</a>.</p>';
  renderInApp(<Notices notices={[{text}]} />);
  await screen.findByText(' до мая, ', {normalizer: String});
  screen.getByText('.');
});
