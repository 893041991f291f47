import { GlyphDrawing } from '../display/GlyphDrawing';
import type { Texture } from '../display/Texture';
import { BitmapFont } from '../resource/BitmapFont';
import { AssetRequest } from './assets';
import { defineProperties, describeProperties, registerComponent } from './properties';
import { TextComponent, type TextSize } from './TextComponent';

interface PlacedGlyph {
  texture: Texture;
  x: number;
  y: number;
}

/**
 * Text whose letters are pictures. Letters that the font doesn't have are skipped.
 *
 * ```ts
 * label.font = 'damage_fnt'; // or a BitmapFont
 * label.text = '-1250';
 * ```
 */
export class BitmapLabel extends TextComponent {
  declare letterSpacing: number;

  private wantedFont: BitmapFont | string | undefined;
  private readonly request = new AssetRequest(this, (font) => this.useFont(font instanceof BitmapFont ? font : undefined));
  private fontInForce?: BitmapFont;
  private glyphs: PlacedGlyph[] = [];

  /** A font, or the key of one. Until a new font is loaded, the old one stays. */
  get font(): BitmapFont | string | undefined {
    return this.wantedFont;
  }
  set font(font: BitmapFont | string | undefined) {
    if (this.wantedFont === font) return;
    this.wantedFont = font;
    if (typeof font === 'string' && font) this.request.ask(font);
    else {
      this.request.forget();
      this.useFont(font instanceof BitmapFont ? font : undefined);
    }
  }

  protected override addedToStage(): void {
    super.addedToStage();
    this.request.askAgain();
  }

  private useFont(font: BitmapFont | undefined): void {
    if (this.fontInForce === font) return;
    this.fontInForce = font;
    this.textChanged();
  }

  /** Arranges the letters. Lines end only at line breaks, because numbers must not be broken. */
  protected arrange(): TextSize {
    this.glyphs = [];
    const font = this.fontInForce;
    if (!font || !this.text) return { width: 0, height: 0 };
    const lines = this.text.split('\n').map((line) => this.placeLine(line, font));
    const width = Math.max(...lines.map((line) => line.width));
    lines.forEach((line, i) => {
      const x = (width - line.width) * (this.textAlign === 'left' ? 0 : this.textAlign === 'right' ? 1 : 0.5);
      const y = i * (font.lineHeight + this.lineSpacing);
      for (const glyph of line.glyphs) this.glyphs.push({ texture: glyph.texture, x: glyph.x + Math.round(x), y: glyph.y + y });
    });
    return { width, height: lines.length * (font.lineHeight + this.lineSpacing) - this.lineSpacing };
  }

  private placeLine(text: string, font: BitmapFont): { glyphs: PlacedGlyph[]; width: number } {
    const glyphs: PlacedGlyph[] = [];
    let pen = 0;
    for (const letter of text) {
      const glyph = font.glyph(letter);
      if (!glyph) continue;
      glyphs.push({ texture: glyph.texture, x: pen + glyph.x, y: glyph.y });
      pen += glyph.advance + this.letterSpacing;
    }
    return { glyphs, width: Math.max(0, glyphs.length ? pen - this.letterSpacing : 0) };
  }

  protected show(x: number, y: number): void {
    const glyphs = this.glyphs.map((glyph) => ({ texture: glyph.texture, x: glyph.x + x, y: glyph.y + y }));
    this.drawing = glyphs.length ? new GlyphDrawing(glyphs, this.width, this.height) : undefined;
  }
}

defineProperties(BitmapLabel, (label) => label.textChanged(), { letterSpacing: 0 });
describeProperties(BitmapLabel, { font: 'any' });
registerComponent('BitmapLabel', BitmapLabel);
