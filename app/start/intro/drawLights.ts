import { type Formation, LIGHT_COUNT, type Light, WARM_WHITE } from './formations';

export interface Touch {
  x: number;
  y: number;
  /** 0 when nobody touches, 1 under a finger. */
  strength: number;
}

export interface ShowMoment {
  formation: Formation;
  /** How far it has moved sideways, in widths of the stage. */
  shift: number;
  /** 0 when nothing of it is seen, 1 in its place. */
  presence: number;
  /** Seconds. */
  time: number;
  touch: Touch;
}

const HUES = 48;
const SPRITE_SIZE = 64;
const TOUCH_REACH = 0.55;

/** The air that the lights shine through: soft, so a small picture of it is enough. */
const AIR_SCALE = 1 / 8;
const HALO_EVERY = 4;
const HALO_SIZE = 6;
const HALO_STRENGTH = 0.1;

/** Draws the show. Colors add up where lights overlap, as light does. */
export function createLightPainter(context: CanvasRenderingContext2D) {
  const sprites = Array.from({ length: HUES }, (_, hue) =>
    glowSprite(`hsl(${(hue * 360) / HUES} 100% 62%)`),
  );
  const warmSprite = glowSprite('#ffc37a');

  const air = document.createElement('canvas').getContext('2d') ?? context;
  const draw = (
    on: CanvasRenderingContext2D,
    { hue }: Light,
    x: number,
    y: number,
    size: number,
    glow: number,
  ) => {
    on.globalAlpha = Math.min(1, glow);
    const sprite = hue === WARM_WHITE ? warmSprite : sprites[Math.floor(hue * HUES)];
    if (sprite) on.drawImage(sprite, x - size, y - size, size * 2, size * 2);
  };

  return ({ formation, shift, presence, time, touch }: ShowMoment): void => {
    const { width, height } = context.canvas;
    // On a phone on its side there is no stage.
    if (Math.min(width, height) * AIR_SCALE < 1) return;
    const unit = Math.min(width, height) / 2;
    const middle = width * (0.5 + shift);
    context.clearRect(0, 0, width, height);
    context.globalCompositeOperation = 'lighter';
    // Setting its size clears it.
    air.canvas.width = width * AIR_SCALE;
    air.canvas.height = height * AIR_SCALE;
    air.globalCompositeOperation = 'lighter';

    for (let index = 0; index < LIGHT_COUNT; index++) {
      const light = formation(index, time);
      let { x, y } = light;
      const distance = Math.hypot(x - touch.x, y - touch.y);
      const near = touch.strength * Math.max(0, 1 - distance / TOUCH_REACH) ** 2;
      if (near > 0 && distance > 0) {
        x += ((x - touch.x) / distance) * near * 0.16;
        y += ((y - touch.y) / distance) * near * 0.16;
      }
      const size = light.size * (1 + near) * unit * 1.25;
      const screenX = middle + x * unit;
      const screenY = height / 2 + y * unit;
      draw(context, light, screenX, screenY, size, (light.glow + near) * presence);
      if (index % HALO_EVERY === 0) {
        const halo = size * HALO_SIZE * AIR_SCALE;
        const glow = light.glow * presence * HALO_STRENGTH;
        draw(air, light, screenX * AIR_SCALE, screenY * AIR_SCALE, halo, glow);
      }
    }
    context.globalAlpha = 1;
    context.drawImage(air.canvas, 0, 0, width, height);
  };
}

function glowSprite(color: string): HTMLCanvasElement {
  const sprite = document.createElement('canvas');
  sprite.width = SPRITE_SIZE;
  sprite.height = SPRITE_SIZE;
  const context = sprite.getContext('2d');
  if (!context) return sprite;
  const middle = SPRITE_SIZE / 2;
  const glow = context.createRadialGradient(middle, middle, 0, middle, middle, middle);
  glow.addColorStop(0, '#ffffff');
  glow.addColorStop(0.14, '#ffffff');
  glow.addColorStop(0.26, color);
  glow.addColorStop(0.45, `color-mix(in srgb, ${color} 28%, transparent)`);
  glow.addColorStop(1, 'transparent');
  context.fillStyle = glow;
  context.fillRect(0, 0, SPRITE_SIZE, SPRITE_SIZE);
  return sprite;
}
